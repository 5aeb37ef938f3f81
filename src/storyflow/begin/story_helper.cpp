#include "storyflow/begin/story_helper.h"

#include "core/storage/session_data.h"
#include "shell/scenes/scene_name.h"
#include "state/master/master_dao.h"

namespace {

constexpr int kChatChapter = 1;
constexpr int kComicChapter = 2;

}  // namespace

void StoryHelper::SetContinueSession(int gstoryId, int scenarioId) {
    if (scenarioId < 1) return SessionData::Set(SessionDataKey::STORY_GSTORY_ID, gstoryId);
    SessionData::Set(SessionDataKey::STORY_SCENARIO_ID, scenarioId);
    if (!MasterDao::MNovelDao()->isNovel(gstoryId)) return;
    SessionData::Set(SessionDataKey::PLAY_MODE, E_PlayMode::novel);
    SessionData::Set(SessionDataKey::NOVEL_STORY_FLAG, true);
}

void StoryHelper::SetSpecialStorySession(int storyType, int chapterStoryType) {
    if (storyType == MGstoryDao::TYPE_COMIC || chapterStoryType == kComicChapter)
        SessionData::Set(SessionDataKey::COMIC_STORY_FLAG, true);
    else if (storyType == MGstoryDao::TYPE_CHAT || chapterStoryType == kChatChapter)
        SessionData::Set(SessionDataKey::CHAT_STORY_FLAG, true);
}
