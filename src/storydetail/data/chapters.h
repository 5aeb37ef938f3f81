// The chapters of a story, the reader's position in it, and the waiting times between chapters.
#pragma once

#include "core/json/number.h"
#include "core/json/record.h"

struct ChapterInfoDto : Json::Record {
    enum RELEASE_TYPE {           // how the chapter is opened
        CHAPTER_RELEASE_TYPE_NO,  // can't be opened yet
        CHAPTER_RELEASE_TYPE_FREE,
        CHAPTER_RELEASE_TYPE_EXCHANGE,  // for points
        CHAPTER_RELEASE_TYPE_ALREADY_EXCHANGE,
        CHAPTER_RELEASE_TYPE_REWARD,          // after a video, while rewardEnablePlayFlag is set
        CHAPTER_RELEASE_TYPE_REWARD_CHAPTER,  // after a video, always
    };
    enum CLEAR_TYPE {
        CHAPTER_CLEAR_TYPE_NOT_CLEARED,
        CHAPTER_CLEAR_TYPE_CLEAR,        // read to the end
        CHAPTER_CLEAR_TYPE_ALBUM_CLEAR,  // read, and its album is complete
    };

    std::string sortNo = KeyInParent();  // position in the list: a number, as text
    int chapterId = Needed("chapter_id");
    int chapterNo = Needed("chapter_no");  // 1 for the first chapter
    std::string chapterName = Needed("chapter_name");
    int scenarioId = Needed("scenario_id");    // id with which the chapter is started
    int displayFlag = Needed("display_flag");  // 0: the chapter has no button
    int releaseType = Needed("release_type");
    int point = Needed("point");  // price
    int exchangeItemId = Needed("exchange_item_id");
    int chapterStoryType = Needed("chapter_story_type");  // 1: a chat; 2: a comic
    int chapterClearType = Needed("chapter_clear_type");
    int chapterClearFlag = Needed("chapter_clear_flag");
    int swFreeDisplayFlag = Needed("sw_free_display_flag");  // 1: labelled as free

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

// The reader's position in the story. The ids are 0 if the reader hasn't started it.
struct ContinueInfoDto : Json::Record {
    int continueScenarioId = Needed("continue_scenario_id");
    int continueChapterId = Needed("continue_chapter_id");
    int scenarioStatusChapterId = Needed("scenario_status_chapter_id");  // the furthest chapter so far
};

// The state of a story whose chapters open one after another, each after a waiting time. The times are the
// server's, as text.
struct TimeReleaseDto : Json::Record {
    int firstScenarioId = Needed("first_scenario_id");
    // When the next chapter opens. Empty if it is open, "0000-00-00 00:00:00" without a waiting time.
    std::string nextReleaseTime = Needed("next_release_time");
    std::string nowTime = Needed("now_time");          // the server's time when it replied
    int nextChapterId = Needed("next_chapter_id");     // 0 for none
    std::string chapterName = Needed("chapter_name");  // the next chapter's name
    int nextScenarioId = Needed("next_scenario_id");
    int nowChapterNo = Needed("now_chapter_no");  // number of the chapter that opens next, or has just opened
    int nextChapterStoryType = Needed("next_chapter_story_type");  // 1: a chat; 2: a comic
};

// The waiting times between the chapters of a story that can only be read again from its start.
struct PlayLimitInfoDto : TimeReleaseDto {
    int allChapterNo = Needed("all_chapter_no");    // number of chapters
    int playLimitTime = Needed("play_limit_time");  // not used by the app
};

// The waiting times between the chapters of a story whose chapters can be read again one by one.
struct ChapterPlayLimitInfoDto : TimeReleaseDto {
    enum LIMIT_TYPE {               // when the next chapter opens
        LIMIT_TYPE_FIXED_TIME = 1,  // at a fixed hour
        LIMIT_TYPE_AFTER_TIME = 2,  // some time after the previous chapter
    };

    int limitType = Needed("limit_type");
    std::vector<int> rereadableChapterIdList = Needed("rereadable_chapter_id_list", IfFits);
};
