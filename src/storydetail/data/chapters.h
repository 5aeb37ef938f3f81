// A story's chapters: how each opens, where the reader is, and what has to wait.
#pragma once

#include "core/json/number.h"
#include "core/json/record.h"

struct ChapterInfoDto : Json::Record {
    enum RELEASE_TYPE {  // how it opens
        CHAPTER_RELEASE_TYPE_NO,
        CHAPTER_RELEASE_TYPE_FREE,
        CHAPTER_RELEASE_TYPE_EXCHANGE,  // for points
        CHAPTER_RELEASE_TYPE_ALREADY_EXCHANGE,
        CHAPTER_RELEASE_TYPE_REWARD,          // for watching a video, where the story allows that just now
        CHAPTER_RELEASE_TYPE_REWARD_CHAPTER,  // for watching a video, always
    };
    enum CLEAR_TYPE {
        CHAPTER_CLEAR_TYPE_NOT_CLEARED,
        CHAPTER_CLEAR_TYPE_CLEAR,
        CHAPTER_CLEAR_TYPE_ALBUM_CLEAR,  // with all that its album has
    };

    std::string sortNo = OwnKey();  // a number, as text
    int chapterId = Needed("chapter_id");
    int chapterNo = Needed("chapter_no");  // 1 for the first one
    std::string chapterName = Needed("chapter_name");
    int scenarioId = Needed("scenario_id");
    int displayFlag = Needed("display_flag");  // 0: it has no button
    int releaseType = Needed("release_type");
    int point = Needed("point");
    int exchangeItemId = Needed("exchange_item_id");
    int chapterStoryType = Needed("chapter_story_type");
    int chapterClearType = Needed("chapter_clear_type");
    int chapterClearFlag = Needed("chapter_clear_flag");
    int swFreeDisplayFlag = Needed("sw_free_display_flag");  // 1: marked as free while others wait

    int SortNumber() const { return Json::Number(sortNo); }
    bool IsOpen() const {
        return releaseType == CHAPTER_RELEASE_TYPE_FREE ||
               releaseType == CHAPTER_RELEASE_TYPE_ALREADY_EXCHANGE;
    }
    bool OpensForVideo() const {
        return releaseType == CHAPTER_RELEASE_TYPE_REWARD ||
               releaseType == CHAPTER_RELEASE_TYPE_REWARD_CHAPTER;
    }
};

// Where the reader goes on. Ids are 0 where they haven't begun.
struct ContinueInfoDto : Json::Record {
    int continueScenarioId = Needed("continue_scenario_id");
    int continueChapterId = Needed("continue_chapter_id");
    int scenarioStatusChapterId = Needed("scenario_status_chapter_id");  // how far they ever came
};

// A story whose chapters open one after the other, each after a wait. Times are the server's, as text.
struct TimeReleaseDto : Json::Record {
    int firstScenarioId = Needed("first_scenario_id");
    // "0000-00-00 00:00:00": nothing is waited for. Empty: the next chapter is open.
    std::string nextReleaseTime = Needed("next_release_time");
    std::string nowTime = Needed("now_time");
    int nextChapterId = Needed("next_chapter_id");  // 0 for none
    std::string chapterName = Needed("chapter_name");
    int nextScenarioId = Needed("next_scenario_id");
    int nowChapterNo = Needed("now_chapter_no");  // the chapter that opens next, or has just opened
    int nextChapterStoryType = Needed("next_chapter_story_type");
};

// Of a story that is released as a whole.
struct PlayLimitInfoDto : TimeReleaseDto {
    int allChapterNo = Needed("all_chapter_no");
    int playLimitTime = Needed("play_limit_time");
};

// Of a story whose chapters are released one by one.
struct ChapterPlayLimitInfoDto : TimeReleaseDto {
    enum LIMIT_TYPE {
        LIMIT_TYPE_FIXED_TIME = 1,  // at an hour of the day
        LIMIT_TYPE_AFTER_TIME = 2,  // so long after the last one
    };

    int limitType = Needed("limit_type");
    std::vector<int> rereadableChapterIdList = Needed("rereadable_chapter_id_list", IfFits);
};
