// The games and the evidence of the chapter that the reader has opened last.
#pragma once

#include "core/json/record.h"
#include "interfaces/seekstory.h"
#include "seekstory/data/seek_story_file_loader.h"

struct SeekStorySceneHandlerData {
    // The files of the chapter's list of evidence.
    struct MChapterSeekEvidence : Json::Record {
        std::string resource_archive_name = Optional("resource_archive_name");  // zip file from the server
        std::string data_file_name = Optional("data_file_name");                // lists the evidence
    };
    // A game before or after a script.
    struct MScenarioSeekPlay : Json::Record {
        std::int64_t script_id = Optional("script_id");
        int play_timing = Optional("play_timing");  // 1: after the script, otherwise before it
        // Zip file from the server with the following files.
        std::string resource_archive_name = Optional("resource_archive_name");
        std::string data_file_name_1 = Optional("data_file_name_1");  // file with the social network
        std::string data_file_name_2 = Optional("data_file_name_2");  // file with the evidence
        std::string bgm_file_name = Optional("bgm_file_name");        // empty: the story's music continues

        SeekStorySceneHandler::SeekPlayTiming Timing() const {
            using enum SeekStorySceneHandler::SeekPlayTiming;
            return play_timing == 1 ? After : Before;
        }
    };

    std::optional<MChapterSeekEvidence> evidenceData;  // nothing if the chapter has none
    std::vector<MScenarioSeekPlay> playDataList;

    void ApplyGetScriptApiResponse(const Json::Object& reply);
    std::vector<std::string> GetRequiredArchiveNames() const;  // all archives of the chapter, once each
    // The game before or after this script. Null if there is none.
    const MScenarioSeekPlay* Find(const std::string& scriptId,
                                  SeekStorySceneHandler::SeekPlayTiming timing) const;
};

namespace SeekStorySceneHandler {

const SeekStorySceneHandlerData& Data();
// The archive with this name, or nothing if the chapter has none.
std::optional<Pirou::SeekStory::SeekStoryFileLoader> LoaderOf(std::string_view archiveName);

}  // namespace SeekStorySceneHandler
