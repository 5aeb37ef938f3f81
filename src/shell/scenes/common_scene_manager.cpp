#include "shell/scenes/common_scene_manager.h"

#include "core/device/firebase_analytics_manager.h"
#include "core/sound/tc_sound_utility.h"
#include "core/storage/session_data.h"
#include "platform/scene/scenes.h"
#include "shell/names/story_scenes.h"
#include "shell/popups/close_signal.h"
#include "shell/resident/feature_hooks.h"
#include "shell/resident/resident_object.h"
#include "shell/scenes/lists_over_home.h"
#include "shell/scenes/screen_bars.h"
#include "shell/scenes/screen_panel.h"
#include "shell/scenes/set_resolution.h"
#include "shell/scenes/transition_color.h"
#include "shell/scenes/window_margin.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"

namespace {

using enum SceneName;

RunState<SceneName> mNextScene;  // the requested scene; HomeScene also stands for the new home screen
RunState<TaskHandle> mSceneChange;
RunState<Ref<ScreenPanel>> mScreenPanel;
RunState<bool> mIsFirstScene(true);

constexpr float kMusicFade = 0.2f;  // seconds

// Scenes in which the music of the previous scene continues, and its volume.
constexpr std::pair<SceneName, float> kScenesWithMusic[] = {
    {MyRoomScene, 0.3f},           {GachaEventListScene, 0.3f},
    {GachaEventTopScene, 0.3f},    {GachaEventItemListScene, 0.3f},
    {GachaEventResultScene, 0.3f}, {GachaEventPlayScene, 0.1f}};

void Load(SceneName scene) { Scenes::Load(std::string(EnumName(scene))); }

void SetTarget(SceneName scene) {
    mNextScene = scene;
    SessionData::Set(SessionDataKey::NEXT_SCENE_NAME, scene);
}

void SetMusic(SceneName next) {
    using namespace Tacet::TcSoundUtility;
    const auto* found = std::ranges::find(kScenesWithMusic, next, &std::pair<SceneName, float>::first);
    if (found == std::end(kScenesWithMusic))
        Stop(SoundType::BGM, kMusicFade);
    else
        SetVolume(SoundType::BGM, found->second);
}

// After a story or a film, some screens reopen the popup or page from which the reader had come. If the next
// screen doesn't do this, deletes what is stored for it: otherwise, another screen would reopen the popup or
// page much later.
void ForgetWhatOthersReopen(SceneName scene) {
    using namespace SessionDataKey;
    constexpr SceneName kWithPages[] = {HomeScene, TitleScene, VoteHomeScene};
    // The reader has come from the present box, which reopens the popup or page on any screen.
    if (SessionData::Get(CAMPAIGNPOPUP_OPEN_FLAG)) return;
    if (!StoryScenes::ReopensStories(scene)) SessionData::Delete(STORY_DETAIL_POPUP_FLAG, MOVIE_GSTORY_ID);
    if (std::ranges::count(kWithPages, scene) == 0) SessionData::Delete(WEBVIEW_URL);
}

// True if SceneConnectScene is shown before the next scene. On a landscape screen, it always is, because the
// screen may have to be rotated.
bool PassesConnectScene(SceneName from) {
    return CommonSceneManager::IsConnectScene(from, *mNextScene) || !SetResolution::IsScreenPortrait();
}

Task<> LoadNextScene() {
    const auto from = SessionData::Get<SceneName>(SessionDataKey::SCENE_NAME);
    if (ScreenPanel* panel = mScreenPanel->Get()) {
        if (PassesConnectScene(from)) panel->CoverAll();
        co_await panel->FadeOut();
    }
    SetMusic(*mNextScene);
    if (PassesConnectScene(from)) {
        // Sets the target again, because the last scene change may have deleted it.
        SessionData::Set(SessionDataKey::NEXT_SCENE_NAME, *mNextScene);
        Load(SceneConnectScene);
        co_return;
    }
    CommonSceneManager::SetCurrentScene(*mNextScene);
    Load(CommonSceneManager::GetSceneName(*mNextScene));
}

Task<> GoBackToTitle() {
    if (ScreenPanel* panel = mScreenPanel->Get()) co_await panel->FadeOut();
    Load(SceneConnectScene);
}

// Scene changes run on the resident object, because the caller may be destroyed before they end. Only one
// runs at a time, and the last request counts.
void StartSceneChange(SceneName target, Task<> change) {
    mSceneChange->Stop();
    SetTarget(target);
    mSceneChange = Resident().Start(std::move(change));
}

// Waits until no scene change is running. Callers resume in the last frame of the old scene.
Task<> SceneChangeEnd() {
    while (mSceneChange->IsRunning()) co_await EndOfFrame{};
}

}  // namespace

namespace CommonSceneManager {

Task<> LoadScene(SceneName sceneName) {
    const bool isOnTheWay = mSceneChange->IsRunning() && *mNextScene == sceneName;
    if (!isOnTheWay) StartSceneChange(sceneName, LoadNextScene());
    co_await SceneChangeEnd();
}

void Go(SceneName scene) { StartOnScene(LoadScene(scene)); }

void LoadSceneSync(SceneName sceneName) {
    mSceneChange->Stop();
    SetTarget(sceneName);
    TransitionColor::UpdateFor(sceneName);
    Load(SceneConnectScene);
}

Task<> ErrorScene() {
    const CloseSignal closing;
    const auto leave = [note = closing.AsCallback()] {
        note();
        StartSceneChange(TopScene, GoBackToTitle());
    };
    CommonPopupManager::ShowSmallPopupMessage(Message::DataError, leave);
    co_await closing.Wait();
    co_await SceneChangeEnd();
}

void GotoPlayScene(Component& controller) {
    using namespace SessionDataKey;
    SceneName target = PlayScene;
    if (SessionData::Get<bool>(CHAT_STORY_FLAG)) {
        target = PlaySceneChatMode;
    } else if (SessionData::Get<bool>(COMIC_STORY_FLAG)) {
        target = PlaySceneComicMode;
    } else if (SessionData::Get(PLAY_MODE) == E_PlayMode::novel) {
        target = PlaySceneNovelMode;
    }
    controller.Start(LoadScene(target));
}

TaskHandle StartOnScene(Task<> task) { return Object::FindFirst<UIRoot>()->Start(std::move(task)); }

void AwakeScene(const std::string& headerTitle, SelectedFooterButtonType selectedFooterButtonType,
                bool isAnalyticsLogEvent) {
    using namespace SessionDataKey;
    if (std::exchange(*mIsFirstScene, false)) {
        for (const char* name :
             {"ResidentController", "ExceptionCatchController", "FirebaseAnalyticsManager"})
            MakeResident(name, name);
    }
    WindowMargin::Create();
    if (!*mScreenPanel) mScreenPanel = ScreenPanel::Create();
    // A story that was started from a web page opens without the cover.
    (*mScreenPanel)->Host().SetShown(SessionData::Get<int>(WEBVIEW_STORY_START_FLAG) != 1);
    SessionData::Set(WEBVIEW_STORY_START_FLAG, 0);
    if (auto* bars = Scenes::Active() == "TopScene" ? nullptr : Object::FindFirst<ScreenBars>()) {
        bars->SetSceneName(headerTitle);
        bars->SetSelectedFooterButton(selectedFooterButtonType, true);
    }
    SessionData::Set(TAPLOG_HOME_TAB_ID, 0);
    SessionData::Set(TAPLOG_BUY_ROUTE, 0);
    if (isAnalyticsLogEvent) FirebaseAnalyticsManager::AnalyticsLoadScene(Scenes::Active());
}

Task<> StartScene() {
    if (ScreenPanel* panel = mScreenPanel->Get()) co_await panel->FadeIn();
    if (Object::FindFirst<ScreenBars>()) co_await featureHooks->OpenShopForNewTicket();
}

void SetCurrentScene(SceneName scene) {
    using namespace SessionDataKey;
    SessionData::Delete(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG);
    // Only the home screen opens the popup of the character of the day again after their story. On any other
    // screen, the character's id is deleted, so that the popup doesn't open after a later story.
    if (scene != HomeScene) {
        SessionData::Delete(DAILY_FREE_ID);
        KeepHomeListsClosed();
    }
    ForgetWhatOthersReopen(scene);
    SessionData::Set(SCENE_NAME, scene);
    SessionData::Delete(NEXT_SCENE_NAME);
}

void Connect() {
    if (mSceneChange->IsRunning()) return;  // another scene was requested in the meantime
    mScreenPanel = nullptr;
    SessionData::Set(SessionDataKey::REAL_NOW_SCENE_NAME, *mNextScene);
    Load(GetSceneName(*mNextScene));
}

SceneName GetSceneName(SceneName name) {
    return name == HomeScene && MasterDao::IsNewHomeNext() ? MainScene : name;
}

bool IsConnectScene(SceneName sceneName, SceneName nextSceneName) {
    return sceneName == nextSceneName || (sceneName == TopScene && nextSceneName == HomeScene) ||
           StoryScenes::Contain(nextSceneName);
}

}  // namespace CommonSceneManager
