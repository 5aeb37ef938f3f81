// Continues the last story from a shortcut on the device's home screen. The device calls Load on the resident
// object "LoadStory".

#include "core/json/number.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/storyflow.h"
#include "platform/at_start.h"
#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scenes.h"
#include "shell/calls/event_log_config.h"
#include "shell/resident/feature_hooks.h"

namespace {

constexpr std::pair<const char*, const char*> kResumeKeys[] = {
    {PrefsDataKey::RESUME_SCENARIO_ID, "m_scenario_id"},
    {PrefsDataKey::RESUME_STORY_ID, "gstory_id"},
    {PrefsDataKey::RESUME_TITLE_ID, "title_id"},
    {PrefsDataKey::RESUME_TYPE_ID, "story_type_id"},
    {PrefsDataKey::RESUME_CHAPTER_TYPE_ID, "chapter_story_type_id"},
};

int Stored(std::string_view key) { return Json::Number(Tacet::TcPermanentData::GetData(key)); }

void GoOn() {
    StoryFlow::Begin({.gstoryId = Stored(PrefsDataKey::RESUME_STORY_ID),
                      .scenarioId = Stored(PrefsDataKey::RESUME_SCENARIO_ID),
                      .titleId = Stored(PrefsDataKey::RESUME_TITLE_ID),
                      .sendsAllIds = true,
                      .storyType = Stored(PrefsDataKey::RESUME_TYPE_ID),
                      .chapterStoryType = Stored(PrefsDataKey::RESUME_CHAPTER_TYPE_ID),
                      .route = EventLogConfig::ROUTE_3D_TOUCH});
}

class LoadStory : public Component {
public:
    void Load() {
        if (Stored(PrefsDataKey::RESUME_STORY_ID) == 0) return;  // no story was started yet
        SessionData::Set(SessionDataKey::THREED_TOUCH_START_FLAG, true);
        // The title screen opens the story itself when the app has started.
        if (Scenes::Active() == EnumName(SceneName::TopScene)) return;
        GoOn();
    }
};

const auto type = ComponentType<LoadStory>("LoadStory").Method("Load", &LoadStory::Load);
const AtStart bindings([] { featureHooks->ContinueLastStory = GoOn; });

}  // namespace

// Stores all fields or none, as a mixture would open another story.
void ShortCutStoryHelper::SetStory(const Json::Object& storyStartReply) {
    for (const auto& [key, replyKey] : kResumeKeys)
        if (!storyStartReply.contains(replyKey))
            return Log::Error("A started story can't be resumed: no \"{}\"", replyKey);
    for (const auto& [key, replyKey] : kResumeKeys)
        Tacet::TcPermanentData::SetData(key, Json::TextOf(storyStartReply.at(replyKey)));
}
