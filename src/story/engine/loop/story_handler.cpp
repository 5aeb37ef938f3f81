// How a story is loaded, started and ended.

#include "story/engine/loop/story_handler.h"

#include "core/storage/session_data.h"
#include "platform/files/data_folder.h"
#include "story/engine/resources/download_client.h"
#include "story/engine/resources/story_resource.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/site/log.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/views/error_dialog.h"
#include "story/engine/views/loading_dialog.h"

namespace ScriptEngine {
namespace {

// How long to wait for a start request. After that, the default configuration is used.
constexpr Seconds REQUEST_TIMEOUT{3};

void ShowLoading(bool show) {
    // Looked up at each call, because the dialog may not exist; then nothing happens.
    auto* dialog = NLoadingDialog::Singleton();
    if (dialog) show ? dialog->Show() : dialog->Hide();
}

}  // namespace

void StoryHandler::OnCreate() {
    Engine2Site.OnShowLoading = ShowLoading;
    Engine2Site.OnPlayMovie = [this](const auto& movie, const auto& done) { PlayMovieDefault(movie, done); };
    Engine2Site.OnFailedLoadScript = [this](const auto&) { OnError(Error::Get(Error::NEXT_SCENARIO)); };
}

void StoryHandler::OnStart() {
    GetStage().AssignLoadingImage();
    Engine2Site.OnShowLoading(true);
    Start(Starting());
}

// Uses the stored request if there is one, then gives the app time to send its own through Load.
// If there is still no configuration after the wait, the default one is used.
Task<> StoryHandler::Starting() {
    if (OnStarted) OnStarted(config_);
    const std::string request = PermanentMemory::Get(PermanentMemory::STORY).value_or("");
    if (!request.empty()) AssignConfig(request);
    co_await NextFrame{};
    co_await REQUEST_TIMEOUT;
    if (!config_) AssignConfig({});
}

void StoryHandler::AssignConfig(const std::string& json) {
    // Lets OnUpdate work again if an earlier story had finished.
    isFinished_ = false;
    InitializeConfig(json);
    Log::Info("AssignConfig(): {}", config_->ToString());
    DownloadClient::SetRootDir(config_->TempDir);
    Config::Instance()->Merge(*config_);
    GetStage().SetConfig(config_);
}

// The defaults are set once, when the first configuration is created. Later requests are parsed
// into the same object. With empty JSON, parsing is left out.
void StoryHandler::InitializeConfig(const std::string& json) {
    if (!config_) {
        config_ = Config::Instance()->Clone();
        config_->DisplayFit = Site::DisplayConfig::Instance().DisplayFit;
        config_->EnableBgm = Config::Tribool::TRUE;
        config_->TempDir = DataFolder::Path().string();
    }
    if (!json.empty()) {
        config_->Parse(json);
        if (config_->GstoryTypeId.empty()) config_->GstoryTypeId = "0";
    }
    // This is what makes OnUpdate start the story. StartStory clears it once the script is there.
    config_->GotoScenarioId = config_->ScenarioId;
    config_->History = PermanentMemory::GetHash(PermanentMemory::HISTORY);
}

void StoryHandler::OnUpdate() {
    if (!config_ || isFinished_) return;
    // Comes before the check of storyStart_, so a story can also be finished while it is still
    // starting.
    if (player_.Status() == PlayStatus::Finished || config_->IsGoingToFinish()) return Finish();
    // The player may be Playing before StartStory is done, because the script is loaded some
    // frames earlier. Returning here keeps StepAutomatically from moving it too soon.
    if (storyStart_.IsRunning()) return;
    if (player_.Status() == PlayStatus::Playing) {
        StepAutomatically();
    } else if (player_.Status() == PlayStatus::None && !config_->GotoScenarioId.empty() &&
               !Engine2Site.NeedsWaitPlayScript()) {
        // Reached again in later frames as long as GotoScenarioId isn't empty, which is how a
        // script that is still missing gets another try.
        storyStart_ = Start(StartStory());
    }
}

// If the script isn't on the device yet, returns early. OnUpdate tries again in the next frame.
Task<> StoryHandler::StartStory() {
    Engine2Site.OnShowLoading(true);
    // A copy, because GotoScenarioId is cleared below while the id is still needed.
    const std::string id = config_->GotoScenarioId;
    const auto story = co_await StoryResource::LoadCurrentStory(id, config_->TextLanguage);
    // Two results differ here: no value at all means that the script isn't there yet, while a
    // value holding null means that it is there but can't be used.
    if (!story) {
        Engine2Site.OnBeforeLoadScript(config_);
        co_return;
    }
    Log::Info("OnStartStory(): {}/{}", config_->GstoryTypeId, id);
    config_->ScenarioId = id;
    config_->GotoScenarioId.clear();
    // GotoScenarioId is empty by now, so a broken script isn't tried again in each frame. Its
    // resource is deleted and the failure is reported.
    if (!*story || !player_.Load(**story, *config_)) {
        player_.Destory();
        StoryResource::Delete(id);
        Engine2Site.OnFailedLoadScript(config_);
        co_return;
    }
    // The position to resume at is only for this script, not for the following ones.
    config_->SheetNumber = 0;
    config_->SheetLabel.clear();
    TextureManager::Build(**story);
    GetStage().Build(**story);
    co_await NextFrame{};

    Engine2Site.OnAfterLoadScript(config_);
    co_await NextFrame{};
    Engine2Site.OnShowLoading(false);
    ShowReadingModeIcons();
    AssignTextStream();
    while (Engine2Site.NeedsWaitPlayScript()) co_await NextFrame{};
    // The first step appears only after the waiting above. Until then this task is running, which
    // blocks both taps and automatic steps.
    AssignStoryUnits();
}

// Ends one script but not the handler: isFinished_ stays false, so OnUpdate can start a following
// script once GotoScenarioId is set again.
void StoryHandler::OnEndStory() {
    Engine2Site.OnShowSkip(false);
    Engine2Site.OnShowForward(nullptr);
    Engine2Site.OnHideText();
    Engine2Site.OnShowLoading(true);
    GetStage().AssignStoryActEffect(nullptr, false);
    GetStage().AssignStoryActParticles(nullptr);
    GetStage().AssignLoadingImage();
    player_.Destory();
    TextureManager::Clear();
    Engine2Site.OnEndScript(config_);
}

void StoryHandler::Load(const std::string& json) {
    // Comes first, because it stores the choices of the old story in the configuration that
    // AssignConfig then updates.
    Unload();
    AssignConfig(json);
}

void StoryHandler::Unload() {
    // Otherwise a suspended StartStory could resume and show steps of a story that is already
    // unloaded.
    storyStart_.Stop();
    // The choices must be read before the player is cleared. There is no configuration yet if Load
    // is called before the first request.
    if (config_) config_->Choiced = player_.Choiced();
    player_.Destory();
    GetStage().AssignLoadingImage();
    TextureManager::Clear();
    progress_->ChangeAuto2Manual();
    AssignTextStream();
    HideReadingModeIcons();
    Engine2Site.OnShowText(nullptr);
    GetStage().StopMusicAndEffects();
}

void StoryHandler::Finish() {
    // Several paths lead here, such as OnUpdate, jumps and error actions. The flag is set at once,
    // so unloading and leaving the scene happen a single time until AssignConfig resets it.
    if (std::exchange(isFinished_, true)) return;
    SessionData::Set(SessionDataKey::CHAT_STORY_FLAG, false);
    SessionData::Set(SessionDataKey::COMIC_STORY_FLAG, false);
    Unload();
    // Comes after Unload, so the configuration passed on contains the reader's choices.
    Engine2Site.OnGotoAnotherScene(config_);
}

void StoryHandler::OnError(const Error::Item& item) {
    Log::Info("OnError(): {}", item.ForSystem);
    if (auto* dialog = NErrorDialog::Singleton()) dialog->ShowAsync(item);
}

}  // namespace ScriptEngine
