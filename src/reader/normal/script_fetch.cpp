// Brings a script to the device that the engine doesn't find there.

#include "core/storage/session_data.h"
#include "reader/normal/number.h"
#include "reader/options/personal_config.h"
#include "reader/script_engine_controller.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "storyflow/last_scene.h"
#include "storyflow/story_scripts.h"

using enum SessionDataKey;

// The engine asks in every frame until the script is there.
void ScriptEngineController::OnBeforeLoadScript(const ConfigRef& config) {
    if (!std::exchange(isTry, true))
        Start(DownloadCurrentStory(config->GstoryTypeId, config->GotoScenarioId));
}

Task<> ScriptEngineController::DownloadCurrentStory(std::string gstoryId, std::string scriptId) {
    const int title = SessionData::Get<int>(TITLE_ID);
    const std::string url = StoryScripts::Url(title, Number(gstoryId), scriptId);
    // The engine looks in the folder of the story that was opened, also for the script of another one.
    const auto file = StoryScripts::File(title, SessionData::Get<int>(GSTORY_ID), scriptId);
    if (url.empty() || file.empty()) {
        co_await LeaveUnread();
        co_return;
    }
    const bool isFetched = co_await StoryScripts::Fetch(url, file);
    if (isFetched)
        isTry = false;
    else
        co_await ReturnToLastScene();
}

Task<> ScriptEngineController::LeaveUnread() {
    co_await CommonPopupManager::Tell(Message::FileLoadError);
    co_await ReturnToLastScene();
}
