// The daily character: who they are, and which chapters of their story are free.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shell/names/scene_name.h"
#include "state/master/config.h"

struct DailyFreeInfoDto : Json::Record {
    std::string charaImg = Needed("chara_image");  // path of the picture
    std::string charaDetail = Needed("chara_detail");
    std::string charaComment = Needed("chara_comment");         // what the character says in a balloon
    std::string nextReleaseTime = Needed("next_release_time");  // when the next character is free
    std::string nowTime = Needed("now_time");                   // the server's time when it replied
    int mainPartGstoryId = Needed("main_part_gstory_id");
    int dailyFreeCharaId = Needed("m_daily_free_chara_id");  // the character's ID for this offer
    int charaId = Needed("m_chara_id");                      // the character's ID in the catalogue

    // The picture's URL.
    std::string CharaImg() const {
        return MasterDao::SetPathUrl(charaImg, MasterDao::KEY::m_daily_free_chara,
                                     MasterDao::SUB_KEY::image_file_name);
    }
};

// The story whose chapters are free.
struct DailyFreeGStoryInfoDto : Json::Record {
    int gstoryId = Needed("gstory_id");
    int titleId = Needed("title_id");
    std::string titleName = Needed("title_name");
    std::string gstoryName = Needed("gstory_name");
    std::string caption = Needed("caption");
    // Whether the story is shown on a stage (normal) or as a scrolling text (novel).
    E_PlayMode playMode = Optional("play_mode").Or(E_PlayMode::normal);
};

struct DailyFreeChapterInfoDto : Json::Record {
    std::string sortNo = KeyInParent();        // place in the list; a number, as text
    int displayFlag = Needed("display_flag");  // 0: hidden
    int chapterId = Needed("chapter_id");
    int scenarioId = Needed("scenario_id");               // ID with which the chapter is started
    int chapterClearType = Needed("chapter_clear_type");  // not 0: the reader has finished it
    std::string chapterName = Needed("chapter_name");
    bool isContinueFlag = Needed("is_continue_flag");  // the reader has stopped in this chapter
};

// The server's reply about a daily character.
struct DailyFreeDao : Json::Record {
    static constexpr int NOTHING_LEFT = 0;  // no character is left to meet

    int checkResult = Nullable("check_result").Or(NOTHING_LEFT + 1);
    std::optional<DailyFreeInfoDto> dailyFreeInfo = Nullable("daily_free_info");
    std::optional<DailyFreeGStoryInfoDto> gStoryinfo = Nullable("gstory_info");
    std::vector<DailyFreeChapterInfoDto> chapterInfoList = Nullable("chapter_info", ObjectAsList | IfFits);

    // Loads a daily character. Returns nothing if the call failed or the reply is invalid; the reader has
    // been told.
    static Task<std::optional<DailyFreeDao>> Using(int dailyFreeId);
};
