// Plays chats and comics. The scene contains the page for one or the other.

#include "core/storage/session_data.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scene_singleton.h"
#include "reader/common/after_story.h"
#include "reader/page/page_reader_controller.h"

namespace {

class ScriptEngineChatController final : public PageReaderController,
                                         public SceneSingleton<ScriptEngineChatController> {
private:
    std::vector<StoryOffer> CountStoryAndGetOffers(const PersonalConfig& /*config*/) override {
        AfterStory::IncrementStoryCount();
        return {};
    }

    // Also updates SCENARIO_ID, under which a chat saves how far it was read.
    bool OnCheckedNextStory(PersonalConfig& config) override {
        const bool goesOn = PageReaderController::OnCheckedNextStory(config);
        if (!config.NextScriptId.empty()) SessionData::Set(SessionDataKey::SCENARIO_ID, config.MScenarioId);
        return goesOn;
    }
};

const auto type = ComponentType<ScriptEngineChatController>("ScriptEngineChatController");

}  // namespace
