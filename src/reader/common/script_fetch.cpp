// Brings a script to the device that the engine doesn't find there.

#include "core/json/number.h"
#include "core/storage/session_data.h"
#include "doors/story_end.h"
#include "doors/story_scripts.h"
#include "reader/common/reader_controller.h"

using namespace SessionDataKey;

// The engine asks in every frame until the script is there.
void ReaderController::OnBeforeLoadScript(const ConfigRef& config) {
    if (!std::exchange(isTry_, true))
        Start(DownloadCurrentStory(config->GstoryTypeId, config->GotoScenarioId));
}

Task<> ReaderController::DownloadCurrentStory(std::string gstoryId, std::string scriptId) {
    const int title = SessionData::Get<int>(TITLE_ID);
    const int story = Json::Number(gstoryId);
    // The engine looks in the folder of the story that was opened, also for the script of another one.
    const auto file = StoryScripts::File(title, SessionData::Get<int>(GSTORY_ID), scriptId);
    if (StoryScripts::Url(title, story, scriptId).empty() || file.empty()) {
        co_await ReturnWithError();
        co_return;
    }
    if (co_await StoryScripts::Fetch(title, story, scriptId, file))
        isTry_ = false;
    else
        co_await ReturnToLastScene();
}
