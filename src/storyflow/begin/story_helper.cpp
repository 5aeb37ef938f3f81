/*
 * Marks the session as holding a comic or a chat. Neither flag is cleared here, so an earlier mark
 * stays.
 */
#include "storyflow/begin/story_helper.h"

#include "core/storage/session_data.h"
#include "state/master/master_dao.h"

namespace {

constexpr int kChatChapter = 1;
constexpr int kComicChapter = 2;

}  // namespace

void StoryHelper::SetSpecialStorySession(int storyType, int chapterStoryType) {
    // Comic is tested first: a chat story with chapter type 2 sets only the comic flag.
    if (storyType == MGstoryDao::TYPE_COMIC || chapterStoryType == kComicChapter)
        SessionData::Set(SessionDataKey::COMIC_STORY_FLAG, true);
    else if (storyType == MGstoryDao::TYPE_CHAT || chapterStoryType == kChatChapter)
        SessionData::Set(SessionDataKey::CHAT_STORY_FLAG, true);
}
