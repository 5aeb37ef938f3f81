/*
 * Checks how CommonSceneManager moves from one scene to another, and what the reader sees, hears
 * and can touch meanwhile. Go or LoadScene requests a scene, which opens directly or after
 * SceneConnectScene. AwakeScene then prepares the cover in the new scene, and StartScene removes
 * it. The tests make these calls themselves, in this order, and follow the active scene frame by
 * frame. The manager keeps its state in SessionData: SCENE_NAME is the scene to return to, and
 * NEXT_SCENE_NAME exists only during a change.
 */
#include "core/sound/tc_sound_utility.h"
#include "core/storage/session_data.h"
#include "platform/files/assets.h"
#include "platform/scene/scenes.h"
#include "shell/names/story_scenes.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/screen_panel.h"
#include "shell/scenes/set_resolution.h"
#include "tests/support/data_run.h"
#include "tests/support/screen.h"

namespace {

using enum SceneName;
namespace Keys = SessionDataKey;
using Names = std::vector<std::string>;

// Uses small scenes from tests/shell/assets instead of the app's.
class SceneSwitch : public DataRun, public Screen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/shell/assets"); }

    // Opens a scene without the manager, so SCENE_NAME has to be set by hand before AwakeScene.
    // The cover stays until a test runs StartScene.
    static void Enter(SceneName scene) {
        Scenes::Load(std::string(EnumName(scene)));
        Tick();
        SessionData::Set(Keys::SCENE_NAME, scene);
        CommonSceneManager::AwakeScene();
    }
    // The task belongs to the UIRoot of the current scene, so a scene must have been entered
    // before.
    static void Start(Task<> task) { Object::Find("UIRoot")->Get<UIRoot>()->Start(std::move(task)); }

    // Returns the scenes that appear within this time.
    static Names Follow(float seconds = 1) {
        // The list begins with the current scene so that only changes are added, and this first
        // entry is removed at the end. From HomeScene into a story, the result is
        // SceneConnectScene and StoryScene.
        Names seen{Scenes::Active()};
        for (float passed = 0; passed < seconds; passed += Frames::kTickSeconds) {
            Tick();
            if (Scenes::Active() != seen.back()) seen.push_back(Scenes::Active());
        }
        seen.erase(seen.begin());
        return seen;
    }
    // The object counts as touchable only if its own area is the one found at its place. A cover
    // above it makes this false, and so does a place without any area.
    static bool IsTouchable(const Object& object) {
        const TouchArea* area = Touches::FindArea(PlaceOf(object));
        return area && &area->Host() == &object;
    }
};

// One scene change and its expected outcome. For a story, last remains the scene before it,
// because that is where the app returns afterwards.
struct Switch {
    const char* what;
    SceneName from, to;
    std::function<void()> prepare;
    Names scenes;
    SceneName last;  // SCENE_NAME in SessionData
    Window::Orientation shape = Window::Orientation::Portrait;
};

TEST_F(SceneSwitch, ShowsAnIntermediateSceneBeforeStoriesAndTheFirstHomeScreen) {
    const auto nothing = [] {};
    const Switch cases[] = {
        {"straight on", HomeScene, SkinScene, nothing, {"SkinScene"}, SkinScene},
        {"the first entry into home",
         TopScene,
         HomeScene,
         nothing,
         {"SceneConnectScene", "HomeScene"},
         HomeScene},
        {"the renewed home",
         SkinScene,
         HomeScene,
         [] { SessionData::Set(Keys::HOME_RENEWAL, true); },
         {"MainScene"},
         HomeScene},
        {"a story on its side",
         HomeScene,
         StoryScene,
         nothing,
         {"SceneConnectScene", "StoryScene"},
         HomeScene,
         Window::Orientation::Landscape},
        {"a novel or a chat",
         HomeScene,
         StorySceneNovel,
         nothing,
         {"SceneConnectScene", "StorySceneNovel"},
         HomeScene},
    };
    for (const Switch& each : cases) {
        SCOPED_TRACE(each.what);
        // Old data would change the route, for example by making this no longer the first entry
        // into home. Enter then writes SCENE_NAME, so prepare can run only after both.
        SessionData::DeleteAll();
        Enter(each.from);
        SessionData::Set(Keys::SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, 1);
        each.prepare();
        CommonSceneManager::Go(each.to);
        EXPECT_EQ(Follow(), each.scenes);
        // TitleScene is the default for a missing value, and no case expects it as its last scene.
        // In the next check it therefore means that the key is gone.
        EXPECT_EQ(SessionData::Get(Keys::SCENE_NAME, TitleScene), each.last);
        EXPECT_EQ(SessionData::Get(Keys::NEXT_SCENE_NAME, TitleScene), TitleScene)
            << "the target must be deleted after the scene change";
        // The flag may survive only on the way into a story. Any other target must delete it.
        EXPECT_EQ(SessionData::Get(Keys::SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG) == 1,
                  StoryScenes::Contain(each.to))
            << "the next story must ask again before it takes points";
        EXPECT_EQ(Window::GetOrientation(), each.shape);
        // A story leaves the window on its side, which would spoil the next case.
        Window::SetOrientation(Window::Orientation::Portrait);
    }
}

TEST_F(SceneSwitch, ReturnsToPortraitAfterAStory) {
    // After the story, the app returns to the scene before it, or opens another scene.
    for (const SceneName next : {HomeScene, SkinScene}) {
        Enter(HomeScene);
        CommonSceneManager::Go(PlayScene);
        Follow(0.4f);
        Follow();
        EXPECT_EQ(Window::GetOrientation(), Window::Orientation::Landscape);
        CommonSceneManager::AwakeScene();
        CommonSceneManager::Go(next);
        // After 0.4 seconds only the intermediate scene has appeared, and the target follows
        // within the next second. Two calls of Follow thus check both the order and the rough
        // timing.
        EXPECT_EQ(Follow(0.4f), Names{"SceneConnectScene"});
        EXPECT_EQ(Follow(), Names{std::string(EnumName(next))});
        EXPECT_EQ(SessionData::Get(Keys::SCENE_NAME, TitleScene), next);
        EXPECT_EQ(Window::GetOrientation(), Window::Orientation::Portrait);
    }
}

TEST_F(SceneSwitch, TheScreenStaysDarkAfterAStoryUntilTheNextSceneIsReady) {
    const auto isDark = [] {
        constexpr float kDark = 0.3f;
        const Image picture = Picture();
        const auto isDarkAt = [&](int y) { return picture.At(240, y).green < kDark; };
        // The normal cover leaves the header free, so the point at y = 20 shows whether the dark
        // cover reaches over it too. The second point is in the middle of the screen.
        return isDarkAt(20) && isDarkAt(picture.height / 2);
    };
    Enter(HomeScene);
    for (const SceneName dark : {PlayScene, TopScene}) {
        CommonSceneManager::Go(dark);
        Follow();
        CommonSceneManager::AwakeScene();
        CommonSceneManager::Go(HomeScene);
        for (int frames = 0; frames < 60 && Scenes::Active() != "HomeScene"; ++frames) {
            // The old scene may still be visible in the first frames. From the moment it closes,
            // every frame must be dark until HomeScene is active, since a single bright one would
            // be seen as a flash.
            EXPECT_TRUE(Scenes::Active() == EnumName(dark) || isDark()) << Scenes::Active() << " " << frames;
            Tick();
        }
        CommonSceneManager::AwakeScene();
        Tick();
        EXPECT_TRUE(isDark()) << "the cover must stay dark until StartScene";

        Start(CommonSceneManager::StartScene());
        Wait(1);
        const auto* cover = Object::Find("ScreenPanel")->Child("Screen")->Get<Widget>();
        EXPECT_EQ(cover->GetColor(), kWhite.WithAlpha(0))
            << "the cover must be white again for the next screen";
        EXPECT_EQ(cover->Bounds().width, 480);
    }
}

TEST_F(SceneSwitch, TheDarkCoverBetweenScenesFillsAnyScreenSize) {
    // One screen is wider than the app's shape and the other is taller, so a cover made for 480 by
    // 854 would leave edges open at the sides or at the ends.
    for (const PixelSize size : {PixelSize{1024, 768}, PixelSize{412, 915}}) {
        Window::OpenInMemory(size);
        Enter(TopScene);
        CommonSceneManager::Go(HomeScene);
        while (Scenes::Active() != "HomeScene") {
            Tick();
            if (Scenes::Active() == "SceneConnectScene")
                EXPECT_LT(Picture().At(0, size.height / 2).green, 0.3f);
        }
        CommonSceneManager::AwakeScene();
        Tick();
        const Image picture = Picture();
        // The four corners are the first places that a cover of the wrong size would miss.
        for (const int x : {0, picture.width - 1}) {
            for (const int y : {0, picture.height - 1})
                EXPECT_LT(picture.At(x, y).green, 0.3f) << x << " " << y << " of " << size.width;
        }
    }
}

TEST_F(SceneSwitch, OnAWideScreenTheAreaNextToANovelStaysDark) {
    Window::OpenInMemory({1024, 768});
    Enter(StorySceneNovel);
    Tick();
    CommonSceneManager::Go(PlaySceneChatMode);
    for (int frames = 0; frames < 60 && Scenes::Active() != "PlaySceneChatMode"; ++frames) {
        // At a height of 768 the app's own area is about 432 pixels wide, which leaves (1024 -
        // 432) / 2 = 296 on each side. The point at x = 5 is therefore well outside it.
        EXPECT_LT(Picture().At(5, 384).green, 0.3f) << Scenes::Active() << " " << frames;
        Tick();
    }
}

TEST_F(SceneSwitch, TheScreenStaysDarkBetweenTheScenesOfAnEvent) {
    const auto cover = [] { return Object::Find("ScreenPanel")->Child("Screen")->Get<Widget>()->GetColor(); };
    Enter(GachaEventPlayScene);
    Start(CommonSceneManager::StartScene());
    Wait(1);
    CommonSceneManager::Go(GachaEventResultScene);
    // There is no Tick between Go and this check, so the colour must be chosen at the moment of
    // the request, from the scene that comes next.
    EXPECT_LT(cover().green, 0.1f);
    Follow();
    CommonSceneManager::AwakeScene();
    EXPECT_LT(cover().green, 0.1f);
    CommonSceneManager::Go(GachaEventTopScene);
    EXPECT_EQ(cover().green, 1) << "the next screen is bright";
}

TEST_F(SceneSwitch, TheScreenStaysDarkBetweenTwoRooms) {
    for (int visit = 0; visit < 2; ++visit) {
        Enter(MyRoomScene);
        // The target has the same name as the current scene, yet it must be loaded anew. The scene
        // in between makes this visible to Follow, which notices only changes of the name.
        CommonSceneManager::Go(MyRoomScene);
        EXPECT_EQ(Follow(0.4f), Names{"SceneConnectScene"});
        EXPECT_LT(Picture().At(240, 400).green, 0.3f);
        EXPECT_EQ(Follow(), Names{"MyRoomScene"});
    }
}

TEST_F(SceneSwitch, TheLastRequestedSceneOpens) {
    // With 0 the second request comes in the same frame, and with 2 the first change is already
    // under way. SkinScene must not appear in either case.
    for (const int between : {0, 2}) {  // frames between the two requests
        SessionData::DeleteAll();
        Enter(HomeScene);
        CommonSceneManager::Go(SkinScene);
        Tick(between);
        CommonSceneManager::Go(StoryScene);
        EXPECT_EQ(Follow(), (Names{"SceneConnectScene", "StoryScene"}));
        // A story doesn't replace SCENE_NAME, and the dropped SkinScene must not have been written
        // there either.
        EXPECT_EQ(SessionData::Get(Keys::SCENE_NAME, TitleScene), HomeScene);
        EXPECT_EQ(Window::GetOrientation(), Window::Orientation::Landscape);
        SetResolution::Set(SetResolution::Resolution::Portrait);
    }
    Enter(HomeScene);
    // Two requests for the same scene must lead to one change, as with a double tap.
    for (int taps = 0; taps < 2; ++taps) CommonSceneManager::Go(SkinScene);
    EXPECT_EQ(Follow(), Names{"SkinScene"});
    EXPECT_EQ(SessionData::Get(Keys::SCENE_NAME, TitleScene), SkinScene);
}

TEST_F(SceneSwitch, AfterAStoryTheHomeScreenOpensEvenIfRequestedTwice) {
    Enter(HomeScene);
    CommonSceneManager::Go(PlayScene);
    Follow();
    CommonSceneManager::AwakeScene();
    // The code after co_await runs while the old scene is still open, so the second request
    // arrives in the middle of the first change.
    const auto leave = []() -> Task<> {
        co_await CommonSceneManager::LoadScene(HomeScene);
        CommonSceneManager::Go(HomeScene);
    };
    Start(leave());
    Follow(2);
    EXPECT_EQ(Scenes::Active(), "HomeScene");
    EXPECT_EQ(SessionData::Get(Keys::SCENE_NAME, TitleScene), HomeScene);
}

// For example, the reader has closed the panel that requested the change.
TEST_F(SceneSwitch, CompletesEvenIfThePanelThatRequestedItHasClosed) {
    Enter(HomeScene);
    Object* panel = Object::Create("Panel", Object::Find("UIRoot"));
    // The panel owns this task and is destroyed one frame later. The change must go on without it
    // and also delete NEXT_SCENE_NAME at the end.
    panel->Add<Widget>()->Start(CommonSceneManager::LoadScene(SkinScene));
    Tick();
    panel->DestroyNow();
    EXPECT_EQ(Follow(), Names{"SkinScene"});
    EXPECT_EQ(SessionData::Get(Keys::NEXT_SCENE_NAME, TitleScene), TitleScene);
}

TEST_F(SceneSwitch, CodeAfterAwaitingLoadSceneRunsBeforeTheOldSceneCloses) {
    Object* waiting = Object::Create("Waiting");
    // The object must outlive the scene change. Otherwise its task could be destroyed together
    // with the old scene.
    waiting->SurviveScenes();
    // The later request names either the same scene or a different one. The waiting code must
    // resume in HomeScene both times, even if its own target has been replaced.
    for (const SceneName later : {SkinScene, StoryScene}) {  // requested while the task waits
        Enter(HomeScene);
        std::string leaving;
        // The coroutine keeps a reference to the caller's string, so it has to finish before that
        // string goes out of scope.
        const auto leave = [](std::string& from) -> Task<> {
            co_await CommonSceneManager::LoadScene(SkinScene);
            from = Scenes::Active();
        };
        waiting->GetOrAdd<Widget>()->Start(leave(leaving));
        Tick();
        CommonSceneManager::Go(later);
        while (Scenes::Active() == "HomeScene") Tick();
        EXPECT_EQ(leaving, "HomeScene");
        Follow();
        SetResolution::Set(SetResolution::Resolution::Portrait);
    }
}

TEST_F(SceneSwitch, LoadSceneSyncCancelsAPendingSwitch) {
    Enter(HomeScene);
    CommonSceneManager::Go(SkinScene);
    Tick();
    CommonSceneManager::LoadSceneSync(TopScene);
    // SkinScene must be missing from the list, although its change had been running for a frame.
    EXPECT_EQ(Follow(2), (Names{"SceneConnectScene", "TopScene"}));
}

TEST_F(SceneSwitch, TheMusicContinuesWhenARoomOrEventOpens) {
    using namespace Tacet::TcSoundUtility;
    int stops = 0;
    OnStop->Add([&stops](SoundType) { ++stops; });
    // The last number is a running total of stops. The room and the event only set another volume
    // and leave it at 0, while SkinScene raises it to 1.
    const std::tuple<SceneName, float, int> cases[] = {
        {MyRoomScene, 0.3f, 0}, {GachaEventPlayScene, 0.1f, 0}, {SkinScene, 0.1f, 1}};
    Enter(HomeScene);
    for (const auto& [scene, volume, stopped] : cases) {
        CommonSceneManager::Go(scene);
        Follow(0.2f);
        EXPECT_FLOAT_EQ(GetVolume(SoundType::BGM), volume) << EnumName(scene);
        EXPECT_EQ(stops, stopped) << EnumName(scene);
    }
}

TEST_F(SceneSwitch, TouchesAreBlockedUntilTheNewSceneIsReady) {
    Enter(HomeScene);
    Object* button = Object::Create("Button", Object::Find("MainCamera"));
    button->Add<Widget>()->SetSize({100, 100});
    button->Add<TouchArea>();
    // Time alone must not free the button. Only StartScene does that, between 0.2 and 0.3 seconds
    // after it begins.
    Wait(1);
    EXPECT_FALSE(IsTouchable(*button));

    Start(CommonSceneManager::StartScene());
    Wait(0.2f);
    EXPECT_FALSE(IsTouchable(*button));
    Wait(0.1f);
    EXPECT_TRUE(IsTouchable(*button));
    CommonSceneManager::Go(SkinScene);
    Tick();
    EXPECT_FALSE(IsTouchable(*button)) << "the cover must block touches again";
}

TEST_F(SceneSwitch, TheCoverBetweenScenesLeavesTheHeaderAndFooterVisible) {
    Enter(HomeScene);
    Tick();
    const Rect cover = Object::Find("ScreenPanel")->Child("Screen")->Get<Widget>()->Bounds();
    EXPECT_EQ(cover.width, 480);
    // The cover takes what the two bars leave of the height: 854 - 56 - 74 = 724 units.
    EXPECT_NEAR(cover.height, 854 - 56 - 74, 1);

    Scenes::Load("StorySceneNovel");
    Tick();
    // A novel gets bars here as well, and they exist before AwakeScene runs. The cover must still
    // be 1000 by 1000 units and not shrink to the space between them.
    Object* bars = Object::Create("HeaderFooterPanel", Object::Find("MainCamera"));
    for (const char* name : {"Header", "Footer"}) Object::Create(name, bars);
    CommonSceneManager::AwakeScene();
    EXPECT_EQ(Object::Find("ScreenPanel")->Child("Screen")->Get<Widget>()->Size(), Vec2(1000));
}

TEST_F(SceneSwitch, TheCoverBetweenScenesFillsATallScreen) {
    Window::OpenInMemory({480, 1040});
    Enter(HomeScene);
    Tick(2);
    constexpr int kBelowHeader = 78, kWhite = 0xff;
    // At 480 by 1040 one pixel is one unit, and the screen is 186 units higher than 854, so the
    // cover has to grow with it. The mask 0xff compares a single colour channel of a pixel near
    // the middle of the row.
    EXPECT_EQ(Picture().Row(kBelowHeader)[236] & 0xff, kWhite);
}

TEST_F(SceneSwitch, MissingDataLeadsToTheTitleScreenAfterAMessage) {
    Enter(HomeScene);
    Start(CommonSceneManager::StartScene());
    Start(CommonSceneManager::ErrorScene());
    // No scene may change while the message is open. Only the tap on はい starts the way to the
    // title screen.
    EXPECT_EQ(Follow(2), Names{});
    TapText("はい");
    EXPECT_EQ(Follow(2), (Names{"SceneConnectScene", "TopScene"}));
}

}  // namespace
