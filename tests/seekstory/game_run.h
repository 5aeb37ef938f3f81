// Runs a game on an empty stage. The test writes the game's data files as SQL. In landscape format, 800 x 450
// units.
#pragma once

#include "core/storage/sqlite/sqlite.h"
#include "platform/files/files.h"
#include "seekstory/data/seek_story_scene_handler_data.h"
#include "tests/support/data_run.h"
#include "tests/support/screen.h"

class GameRun : public DataRun, public Screen {
protected:
    GameRun() : Screen({800, 450}) {
        Root()->Get<UIRoot>()->SetDesignSize({800, 450});
        SeekStorySceneHandler::InitWithGetScriptApiResponse(
            {{"seek_play_data_list",
              {{{"script_id", 1},
                {"resource_archive_name", "game"},
                {"data_file_name_1", "game"},
                {"data_file_name_2", "game"}}}},
             {"seek_evidence_data", {{"resource_archive_name", "game"}, {"data_file_name", "game"}}}},
            7);
    }

    std::filesystem::path File(const char* ending) const {
        return Folder() / "SeekStory/7/game" / (std::string("game") + ending);
    }
    void Write(const char* ending, const std::string& tables) const {
        std::filesystem::create_directories(File(ending).parent_path());
        SqlKit::SQLite(File(ending), tables).Open();
    }

    // SQL for a table with these columns. Each row is the text for the brackets of VALUES.
    static std::string Table(const std::string& name, const std::string& columns,
                             const std::vector<std::string>& rows) {
        std::string sql = fmt::format("CREATE TABLE {}({}, del_flag INTEGER DEFAULT 0);", name, columns);
        for (const std::string& row : rows)
            sql += fmt::format("INSERT INTO {}({}) VALUES({});", name, columns, row);
        return sql;
    }
    static std::string Evidence(int count) {
        std::vector<std::string> rows;
        for (int i = 1; i <= count; ++i)
            rows.push_back(fmt::format("{0}, 'Evidence {0}', 1, 'Caption {0}', {0}", i));
        return Table("m_story_evidence", "m_story_evidence_id, name, selectable_flag, caption, sort_number",
                     rows);
    }
};
