// How a chapter of the popup looks, and what a tap on it does.
#pragma once

#include "shared/story/story_action.h"
#include "storydetail/story_detail_dao.h"

enum class ChapterLook { Plain, Readable, Unreadable, Locked };

struct ChapterButton {
    std::string label;
    ChapterLook look = ChapterLook::Plain;
    int clearMark = ChapterInfoDto::CHAPTER_CLEAR_TYPE_NOT_CLEARED;
    bool isNext = false;  // where the reader goes on
    StoryAction tap;
};

// `hasTicket`: the reader has a ticket for all of the story.
ChapterButton DescribeChapter(const StoryDetailDao& detail, const ChapterInfoDto& chapter, bool hasTicket);

// The reader has kept the story, and was further on already.
bool IsReadAgain(const StoryDetailDao& detail, int chapterId);

// Time opens its chapters, and the reader hasn't kept it yet.
bool IsReleasedOverTime(const StoryDetailDao& detail);
// Time opens its chapters, but for the next one the reader needn't wait.
bool IsNextBought(const StoryDetailDao& detail);
