// The life of a story: how it is found, started and ended.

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

// How long the app's screen has to say what to play.
constexpr Seconds PATIENCE{3};

void ShowLoading(bool show) {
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

Task<> StoryHandler::Starting() {
    if (OnStarted) OnStarted(_Config);
    const std::string request = PermanentMemory::Get(PermanentMemory::STORY).value_or("");
    if (!request.empty()) AssignConfig(request);
    co_await NextFrame{};
    co_await PATIENCE;
    if (!_Config) AssignConfig({});
}

void StoryHandler::AssignConfig(const std::string& json) {
    _IsFinished = false;
    InitializeConfig(json);
    Log::Info("AssignConfig(): {}", _Config->ToString());
    DownloadClient::SetRootDir(_Config->TempDir);
    Config::Instance()->Merge(*_Config);
    GetStage().SetConfig(_Config);
}

void StoryHandler::InitializeConfig(const std::string& json) {
    if (!_Config) {
        _Config = Config::Instance()->Clone();
        _Config->DisplayFit = Site::DisplayConfig::Instance().DisplayFit;
        _Config->EnableBgm = Config::Tribool::TRUE;
        _Config->TempDir = DataFolder::Path().string();
    }
    if (!json.empty()) {
        _Config->Parse(json);
        if (_Config->GstoryTypeId.empty()) _Config->GstoryTypeId = "0";
    }
    _Config->GotoScenarioId = _Config->ScenarioId;
    _Config->History = PermanentMemory::GetHash(PermanentMemory::HISTORY);
}

void StoryHandler::OnUpdate() {
    if (!_Config || _IsFinished) return;
    if (player_.Status() == PlayStatus::Finished || _Config->IsGoingToFinish()) return Finish();
    if (starting_.IsRunning()) return;
    if (player_.Status() == PlayStatus::Playing) {
        StepByItself();
    } else if (player_.Status() == PlayStatus::None && !_Config->GotoScenarioId.empty() &&
               !Engine2Site.NeedsWaitPlayScript()) {
        starting_ = Start(StartStory());
    }
}

// Ends early when the script isn't on the device yet; the next frame tries again.
Task<> StoryHandler::StartStory() {
    Engine2Site.OnShowLoading(true);
    const std::string id = _Config->GotoScenarioId;
    const auto story = co_await StoryResource::LoadCurrentStory(id, _Config->TextLanguage);
    if (!story) {
        Engine2Site.OnBeforeLoadScript(_Config);
        co_return;
    }
    Log::Info("OnStartStory(): {}/{}", _Config->GstoryTypeId, id);
    _Config->ScenarioId = id;
    _Config->GotoScenarioId.clear();
    if (!*story || !player_.Load(**story, *_Config)) {
        player_.Destory();
        StoryResource::Delete(id);
        Engine2Site.OnFailedLoadScript(_Config);
        co_return;
    }
    // The place to resume at was meant for this script, not for those that follow.
    _Config->SheetNumber = 0;
    _Config->SheetLabel.clear();
    TextureManager::Build(**story);
    GetStage().Build(**story);
    co_await NextFrame{};

    Engine2Site.OnAfterLoadScript(_Config);
    co_await NextFrame{};
    Engine2Site.OnShowLoading(false);
    ShowPace();
    AssignTextStream();
    while (Engine2Site.NeedsWaitPlayScript()) co_await NextFrame{};
    AssignStoryUnits();
}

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
    Engine2Site.OnEndScript(_Config);
}

void StoryHandler::Load(const std::string& json) {
    Unload();
    AssignConfig(json);
}

void StoryHandler::Unload() {
    starting_.Stop();
    if (_Config) _Config->Choiced = player_.Choiced();
    player_.Destory();
    GetStage().AssignLoadingImage();
    TextureManager::Clear();
    _Progress->ChangeAuto2Manual();
    AssignTextStream();
    HidePace();
    Engine2Site.OnShowText(nullptr);
    GetStage().UnloadSounds();
}

void StoryHandler::Finish() {
    if (std::exchange(_IsFinished, true)) return;
    SessionData::Set(SessionDataKey::NOVEL_STORY_FLAG, false);
    SessionData::Set(SessionDataKey::CHAT_STORY_FLAG, false);
    SessionData::Set(SessionDataKey::COMIC_STORY_FLAG, false);
    Unload();
    Engine2Site.OnGotoAnotherScene(_Config);
}

void StoryHandler::OnError(const Error::Item& item) {
    Log::Info("OnError(): {}", item.ForSystem);
    if (auto* dialog = NErrorDialog::Singleton()) dialog->ShowAsync(item);
}

}  // namespace ScriptEngine
