/*
 * Gets a chapter ready behind a loading screen and then opens the scene that plays it. OnStart()
 * runs StartTask(), whose steps follow one another because the later ones read what the first has
 * found out: the flags and ids in the session, playMode_ and the score display. Only the fade-in
 * runs beside them, and DownloadScript() joins it before the chapter can start by itself. A script
 * that can't be fetched or read ends the sequence without starting the chapter. Otherwise the
 * chapter starts by itself, by a tap or, for readers without a name, through the name popup.
 */
#include "storyflow/loading/story_download_controller.h"

#include "core/storage/file_utility.h"
#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_local_file_access.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/seekstory.h"
#include "interfaces/story_end.h"
#include "interfaces/story_scripts.h"
#include "platform/scene/component_types.h"
#include "shared/story/story_packages.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/set_resolution.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"
#include "storyflow/loading/materials.h"

using namespace SessionDataKey;

namespace {

constexpr Seconds kLastLook{0.5f};  // a pause before the chapter starts, so that the full bar can be seen

// Both names must be filled in. DownloadScript() and OnTapBackground() ask the same question, so a
// tap can't start the chapter past the name popup.
bool IsNamed() { return !User().firstName.empty() && !User().lastName.empty(); }

}  // namespace

void StoryDownloadController::OnCreate() {
    progressBar->SetFill(0);
    progressLabel->SetText("");
    CommonSceneManager::AwakeScene();
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "StoryScene"));
}

void StoryDownloadController::OnStart() {
    // Stays hidden until ShowScene() has chosen between the chat picture and the other one, which
    // depends on a flag in the session.
    background->SetShown(false);
    Start(StartTask());
}

Task<> StoryDownloadController::StartTask() {
    // If there is nothing to read, this ends here, before the orientation is changed or a download
    // is started.
    if (!co_await GetScriptTask()) co_return;
    SetOrientation();
    // At first the bar is meant for comics only. PrepareGames() also shows it if archives must be
    // downloaded.
    progressBar->Host().Parent()->SetShown(SessionData::Get<bool>(COMIC_STORY_FLAG));
    // Started but not awaited, so that the downloads already run during the fade-in. The handle is
    // kept for the join in DownloadScript().
    fadeInTask_ = Start(ShowScene());
    co_await PrepareGames();
    if (SessionData::Get<bool>(COMIC_STORY_FLAG)) co_await DownloadMaterials();
    co_await DownloadScript();
}

void StoryDownloadController::SetOrientation() const {
    if (playMode_ == E_PlayMode::novel)
        SetResolution::Set(SetResolution::Resolution::Portrait);
    else
        SetResolution::ResetFirstLeftOrientation();
    // Comes after the orientation is set, because the size follows the screen's format: 480 x 854
    // units in portrait, otherwise 800 x 450.
    Host().Get<UIRoot>()->SetDesignSize(SetResolution::IsScreenPortrait() ? Vec2(480, 854) : Vec2(800, 450));
}

Task<> StoryDownloadController::ShowScene() const {
    co_await CommonSceneManager::StartScene();
    const bool isChat = SessionData::Get<bool>(CHAT_STORY_FLAG);
    background->Child("Loading/Chat2DSprite")->SetShown(isChat);
    background->Child("Loading/2D Sprite")->SetShown(!isChat);
    background->SetShown(true);
}

Task<> StoryDownloadController::PrepareGames() {
    // The deletion comes before the check below, so that the check judges what is left after it.
    co_await SeekStorySceneHandler::DeleteDamagedArchives();
    if (!SeekStorySceneHandler::NeedsDownloadAndUnzip()) co_return;
    progressBar->Host().Parent()->SetShown(true);
    // Fills the bar only. The label stays empty here, as this callback gets a plain fraction and
    // no file counts.
    const auto show = [bar = progressBar](float progress) { bar->SetFill(progress); };
    co_await SeekStorySceneHandler::DownloadAndUnzipArchivesTask(show);
}

Task<> StoryDownloadController::DownloadMaterials() {
    const auto show = [this](const auto& progress) { ShowProgress(progress); };
    co_await StoryPackages::Refresh(SessionData::Get<int>(TITLE_ID), SessionData::Get<int>(GSTORY_ID), show);
}

void StoryDownloadController::ShowProgress(
    const Tacet::TcDownloadUtility::TcDownloadApiHandler::ProgressInfo& progress) const {
    // Counts the file that is on its way as done. With 3 of 10 files downloaded, the label says
    // 40/100%. After the last one, 11 * 100 / 10 gives 110, which the label caps at 100. If no
    // files are requested, the bar is full, which also avoids a division by zero.
    const int done = progress.downloadedCount + 1;
    const int all = progress.downloadRequestCount;
    progressBar->SetFill(all > 0 ? static_cast<float>(done) / static_cast<float>(all) : 1);
    progressLabel->SetText(fmt::format("{}/100%", all > 0 ? std::min(done * 100 / all, 100) : 100));
}

Task<> StoryDownloadController::DownloadScript() {
    const int title = SessionData::Get<int>(TITLE_ID), story = SessionData::Get<int>(GSTORY_ID);
    const std::string script = std::to_string(SessionData::Get<std::int64_t>(SCRIPT_ID));
    const std::filesystem::path file = StoryScripts::File(title, story, script);
    // The reader has already been told of the failure during the fetch, so this only goes back.
    if (!co_await StoryScripts::Fetch(title, story, script, file)) {
        co_await ReturnToLastScene();
        co_return;
    }
    const ScriptEngine::Result<void> loaded = co_await TryLoad(file);
    if (!loaded) {
        co_await RejectScript(file, loaded.error());
        co_return;
    }
    // From here on, a tap can start the chapter during the fade-in or the pause below.
    // GotoPlayScene() therefore has to cope with being called twice.
    isTap_ = true;
    co_await Join(fadeInTask_);
    co_await kLastLook;
    if (!IsNamed()) {
        // The popup asks for the reader's name, and then starts the chapter. If they close it, it returns to
        // the last screen.
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_NAME_INPUT);
        co_return;
    }
    // Comes before the play scene is opened, because the answer is passed on through the session.
    co_await AskWhereToBegin();
    GotoPlayScene();
}

Task<ScriptEngine::Result<void>> StoryDownloadController::TryLoad(std::filesystem::path file) {
    // Collected from the session before the first wait, so that the whole load works with one
    // state of the story.
    const StoryMaterials::Story story{.gstoryId = SessionData::Get<int>(GSTORY_ID),
                                      .isChat = SessionData::Get<bool>(CHAT_STORY_FLAG),
                                      .isPortrait = playMode_ == E_PlayMode::novel,
                                      .scoreDisplayType = scoreDiplayId_};
    const std::optional<std::string> package = co_await Tacet::TcLocalFileAccess::ReadAsync(file);
    if (!package) co_return ScriptEngine::Failure("can't be read", "");
    const ScriptEngine::Result<StoryMaterials::FileNames> named =
        StoryMaterials::FilesNamedInPackage(*package, story.isChat);
    // Only a package that can't be read or understood counts as a failure. Fetch() returns no
    // result, so missing sounds or pictures don't keep the chapter from starting.
    if (!named) co_return named.error();
    const int title = SessionData::Get<int>(TITLE_ID);
    co_await StoryMaterials::Fetch(title, *named);
    co_await StoryMaterials::Fetch(title, StoryMaterials::FilesNeededByStory(story));
    co_return ScriptEngine::Result<void>();
}

// Deletes the damaged script, so that the next attempt downloads it again.
Task<> StoryDownloadController::RejectScript(std::filesystem::path file, ScriptEngine::Failure failure) {
    FileUtility::DeleteFile(file);
    // The story's entry in this record goes together with the file, because its script is no
    // longer on the disk.
    PrefsCustomData::Remove(PrefsDataKey::BULK_DOWNLOAD_DATA, SessionData::Get<int>(GSTORY_ID));
    const std::string report =
        fmt::format("Xml load failure : {} | {} | {}", file.string(), failure.what, failure.where);
    // Sent without waiting, so that the report doesn't delay the reader's way back.
    Start(ErrorCallDao::DoErrorCallPostAPI(report, ErrorCallDao::ERROR_TYPE::INFO));
    co_await ReturnWithError();
}

// Asks only if the stored scenario id is that of this chapter: with "120" stored and scenario 120
// open, Yes sets the restart flag to true. With 121 open, the flag becomes false without a
// question. If the story isn't a chat or nothing is stored, the flag stays as it was.
Task<> StoryDownloadController::AskWhereToBegin() const {
    const std::string left = Tacet::TcPermanentData::GetData(PrefsDataKey::CHAT_STORY_SCENARIO_ID);
    if (!SessionData::Get<bool>(CHAT_STORY_FLAG) || left.empty()) co_return;
    bool goesOn = false;
    if (left == std::to_string(SessionData::Get<int>(SCENARIO_ID)))
        goesOn = co_await CommonPopupManager::Ask(Message::ChatStoryRestart, Message::Yes, Message::No);
    SessionData::Set(CHAT_STORY_RESTART_FLAG, goesOn);
}

void StoryDownloadController::OnTapBackground() {
    // Chats are excluded because AskWhereToBegin() must set the restart flag before the play scene
    // opens.
    if (isTap_ && !SessionData::Get<bool>(CHAT_STORY_FLAG) && IsNamed()) GotoPlayScene();
}

void StoryDownloadController::GotoPlayScene() {
    // exchange() returns the old value, so the first call opens the scene and a later one does
    // nothing. This matters when a tap during the last pause is followed by the end of
    // DownloadScript().
    if (!std::exchange(isOpeningPlayScene_, true)) CommonSceneManager::GotoPlayScene(*this);
}

static const auto type = ComponentType<StoryDownloadController>("StoryDownloadController")
                             .Field("background", &StoryDownloadController::background)
                             .Field("progressBar", &StoryDownloadController::progressBar)
                             .Field("progressLabel", &StoryDownloadController::progressLabel)
                             .Method("OnTapBackground", &StoryDownloadController::OnTapBackground);
