// The search as a screen of its own.
#include "core/storage/session_data.h"
#include "interfaces/search.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log_config.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"

namespace {

class SearchTopScene : public Component {
protected:
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::SearchScenename, SelectedFooterButtonType::SEARCH);
    }
    void OnStart() override { Start(ReturnFromStory()); }

private:
    // After a chapter or a film, opens the story's popup again.
    Task<> ReturnFromStory() {
        co_await CommonSceneManager::StartScene();
        const int story = StoryDetail::TakeStoryIdToReopen();
        if (story != 0) StoryDetail::Show(story, EventLogConfig::ROUTE_STORY_END);
    }
};

const auto type = ComponentType<SearchTopScene>("SearchTopScene");

}  // namespace

void SearchTop::Open(int tab) {
    SessionData::Set(SessionDataKey::SEARCHTOP_TAB, tab);
    CommonSceneManager::Go(SceneName::SearchTop);
}
