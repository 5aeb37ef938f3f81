/*
 * Prepares the data from which a story is opened or resumed. SetContinueSession stores what to
 * read and SetSpecialStorySession which reader to use, both in the session and before the scene
 * loads; they set flags but clear none. SetStory copies ids and types from a server reply into
 * permanent data.
 */
#include "storyflow/story_helper.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/log.h"
#include "shell/scenes/scene_name.h"
#include "state/master/master_dao.h"
#include "storyflow/storyflow.h"

namespace {

constexpr int kChatChapter = 1;
constexpr int kComicChapter = 2;

// Left is the key in permanent data, right the field of the reply. SetStory requires every field
// listed here, so with a new row it rejects replies that lack it.
constexpr std::pair<const char*, const char*> kResumeKeys[] = {
    {PrefsDataKey::RESUME_SCENARIO_ID, "m_scenario_id"},
    {PrefsDataKey::RESUME_STORY_ID, "gstory_id"},
    {PrefsDataKey::RESUME_TITLE_ID, "title_id"},
    {PrefsDataKey::RESUME_TYPE_ID, "story_type_id"},
    {PrefsDataKey::RESUME_CHAPTER_TYPE_ID, "chapter_story_type_id"},
};

}  // namespace

void StoryHelper::SetContinueSession(int gstoryId, int scenarioId) {
    // Without a scenario only the story id is stored, and the novel settings below are left
    // untouched.
    if (scenarioId < 1) return SessionData::Set(SessionDataKey::STORY_GSTORY_ID, gstoryId);
    SessionData::Set(SessionDataKey::STORY_SCENARIO_ID, scenarioId);
    if (!MasterDao::MNovelDao()->isNovel(gstoryId)) return;
    SessionData::Set(SessionDataKey::PLAY_MODE, E_PlayMode::novel);
    SessionData::Set(SessionDataKey::NOVEL_STORY_FLAG, true);
}

void StoryHelper::SetSpecialStorySession(int storyType, int chapterStoryType) {
    // Comic comes before chat: a comic story with a chapter of type 1 gets only the comic flag.
    if (storyType == MGstoryDao::TYPE_COMIC || chapterStoryType == kComicChapter)
        SessionData::Set(SessionDataKey::COMIC_STORY_FLAG, true);
    else if (storyType == MGstoryDao::TYPE_CHAT || chapterStoryType == kChatChapter)
        SessionData::Set(SessionDataKey::CHAT_STORY_FLAG, true);
}

// All of the story or nothing: half of it would lead to another one.
void ShortCutStoryHelper::SetStory(const Json::Object& storyStartReply) {
    for (const auto& [key, replyKey] : kResumeKeys)
        if (!storyStartReply.contains(replyKey))
            return Log::Error("A started story can't be resumed: no \"{}\"", replyKey);
    for (const auto& [key, replyKey] : kResumeKeys)
        Tacet::TcPermanentData::SetData(key, Json::TextOf(storyStartReply.at(replyKey)));
}
