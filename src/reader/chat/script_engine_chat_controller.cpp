#include "reader/chat/script_engine_chat_controller.h"

#include "core/storage/session_data.h"
#include "platform/scene/types.h"
#include "reader/common/after_story.h"

std::vector<StoryOffer> ScriptEngineChatController::Offers(const PersonalConfig& /*config*/) const {
    AfterStory::AddStory();
    return {};
}

// Where a chat was left is remembered by its scenario.
bool ScriptEngineChatController::OnCheckedNextStory(PersonalConfig& config) {
    const bool goesOn = PageReaderController::OnCheckedNextStory(config);
    if (!config.NextScriptId.empty()) SessionData::Set(SessionDataKey::SCENARIO_ID, config.MScenarioId);
    return goesOn;
}

static const auto type = ComponentType<ScriptEngineChatController>("ScriptEngineChatController");
