// The search as a scene of its own.
#include "core/storage/session_data.h"
#include "platform/scene/types.h"
#include "search/area/result_row.h"
#include "shell/calls/event_log_config.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"

namespace {

using enum SessionDataKey;

class SearchTopScene : public Component {
protected:
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::SearchScenename, SelectedFooterButtonType::SEARCH);
    }
    // Back from a chapter, the story's popup opens again.
    void OnStart() override {
        Start(CommonSceneManager::StartScene());
        if (SessionData::Get<int>(STORY_DETAIL_POPUP_FLAG) != 1) return;
        SessionData::Set(STORY_DETAIL_POPUP_FLAG, 0);
        SearchTop::ShowStory(SessionData::Get<int>(GSTORY_ID), EventLogConfig::ROUTE_STORY_END);
    }
};

const auto type = ComponentType<SearchTopScene>("SearchTopScene");

}  // namespace
