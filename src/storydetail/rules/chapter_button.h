// The look of a chapter's button in a story's popup, and the action for a tap.
#pragma once

#include "shared/story/story_action.h"
#include "storydetail/story_detail_dao.h"

// Readable: can be read or opened for free. ForPoints: costs points. Locked: can't be read now.
enum class ChapterLook { Plain, Readable, ForPoints, Locked };

struct ChapterButton {
    std::string label;
    ChapterLook look = ChapterLook::Plain;
    int clearType = ChapterInfoDto::CHAPTER_CLEAR_TYPE_NOT_CLEARED;
    bool isNext = false;  // the chapter that the reader continues with
    StoryAction tapAction;
};

// Decides how the chapter's button looks and what it does. `hasTicket`: the reader has a ticket for the whole
// story.
ChapterButton MakeChapterButton(const StoryDetailDao& detail, const ChapterInfoDto& chapter, bool hasTicket);

// Whether the reader would read this chapter again, in a story that they own. Always false for the first
// chapter.
bool IsReadAgain(const StoryDetailDao& detail, int chapterId);

// Whether the chapters open over time, and the reader doesn't own the story.
bool IsReleasedOverTime(const StoryDetailDao& detail);
// Whether the next chapter is bought, so that the reader needn't wait for it.
bool IsNextBought(const StoryDetailDao& detail);
