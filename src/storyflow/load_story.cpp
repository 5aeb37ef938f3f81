// The shortcut on the device's home screen goes on with the story that the reader began last. The device
// calls Load on the resident object "LoadStory".

#include "core/json/number.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/scenes.h"
#include "platform/scene/types.h"
#include "shell/calls/event_log.h"
#include "shell/scenes/common_scene_manager.h"
#include "storyflow/last_scene.h"
#include "storyflow/storyflow.h"

using namespace SessionDataKey;

namespace {

int Stored(std::string_view key) { return Json::Number(Tacet::TcPermanentData::GetData(key)); }

class LoadStory : public Component {
public:
    void Load() {
        if (Stored(PrefsDataKey::RESUME_STORY_ID) == 0) return;  // none was begun yet
        SessionData::Set(STORY_SCENARIO_ID, Stored(PrefsDataKey::RESUME_SCENARIO_ID));
        SessionData::Set(STORY_GSTORY_ID, Stored(PrefsDataKey::RESUME_STORY_ID));
        SessionData::Set(STORY_TITLE_ID, Stored(PrefsDataKey::RESUME_TITLE_ID));
        SessionData::Set(STORY_CHAPTER_ID, 0);
        SessionData::Set(THREED_TOUCH_START_FLAG, true);
        // The title opens the story itself when the app has started.
        if (Scenes::Active() == EnumName(SceneName::TopScene)) return;
        EventLogDao::SetStoryStartRoute(EventLogConfig::ROUTE_3D_TOUCH);
        ForgetKindOfStory();  // another one may be open
        StoryHelper::SetSpecialStorySession(Stored(PrefsDataKey::RESUME_TYPE_ID),
                                            Stored(PrefsDataKey::RESUME_CHAPTER_TYPE_ID));
        Start(CommonSceneManager::LoadScene(SceneName::StoryScene));
    }
};

const auto type = ComponentType<LoadStory>("LoadStory").Method("Load", &LoadStory::Load);

}  // namespace
