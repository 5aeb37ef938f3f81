/*
 * Checks how the app reacts, whatever scene is open, to the back key, to absences, to store
 * rewards and to exceptions. The fixture registers a user and enters SkinScene; Enter takes a
 * scene through the steps of loading, awaking and starting. The tests then press keys, pause the
 * frames, move the clock or throw from a component, and look at the active scene, the texts on the
 * screen and the calls to the server. Popups and scene changes need several frames, hence the many
 * waits.
 */
#include <gmock/gmock.h>

#include "platform/device/billing.h"
#include "platform/device/external_apps.h"
#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "platform/scene/clock.h"
#include "platform/scene/scenes.h"
#include "platform/ui/keyboard.h"
#include "sample/server/http/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/set_resolution.h"
#include "shell/texts/message.h"
#include "state/master/store_items.h"
#include "state/user/user_dao.h"
#include "tests/support/recorded_notifications.h"
#include "tests/support/server_screen.h"

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

// Runs a function inside a component's update, so that its exception starts there and not in the
// body of the test.
class Thrower : public Component {
public:
    std::function<void()> next;

protected:
    void OnUpdate() override {
        // next is emptied before the call. As the function throws, emptying it afterwards would
        // not happen, and the exception would return in each frame.
        if (const auto now = std::exchange(next, {})) now();
    }
};

// Uses small scenes from tests/shell/assets instead of the app's.
class ResidentControllerTest : public ServerScreen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/shell/assets"); }
    ResidentControllerTest() {
        BecomeUser();
        Enter("SkinScene");
    }

    static void Enter(const char* scene) {
        Scenes::Load(scene);
        Tick();
        CommonSceneManager::AwakeScene();
        // The root is looked up after the load, because the start task must run on the new scene's
        // own UIRoot.
        Object::Find("UIRoot")->Get<UIRoot>()->Start(CommonSceneManager::StartScene());
        Wait(0.6f);
    }
    static void PressBack() {
        Keyboard::Press(Key::Back);
        Wait(0.7f);
    }
    // The clock moves while the frames are paused, so the whole time counts as an absence between
    // leaving and returning.
    static void GoAway(std::chrono::seconds time) {
        Frames::Pause(true);
        Clock::Skip(static_cast<double>(time.count()));
        Frames::Pause(false);
    }
    static void Throw(std::function<void()> exception) {
        Object::Find("UIRoot")->GetOrAdd<Thrower>()->next = std::move(exception);
        // The function runs in an update, so frames must pass before the exception is thrown and
        // dealt with.
        Tick(3);
    }
};

TEST_F(ResidentControllerTest, ALinkThatNoAppCanOpenShowsAMessage) {
    // The message opens while the first popup is still there, and that popup is closed afterwards.
    // The message must survive this, and the count must return to 0 once both are gone.
    const auto follow = [] {
        (*ExternalApps::onNoBrowser)();
        CommonPopupManager::ClosePopup();
    };
    CommonPopupManager::ShowSmallPopupMessage("rate?", {}, MessagePopup::DEFAULT_FONT_SIZE, {"yes", follow});
    TapText("yes");
    EXPECT_TRUE(Sees("WEBサイトを表示できるアプリが"));
    TapText(Message::Yes);
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(ResidentControllerTest, TheBackKeyAsksBeforeTheAppQuits) {
    // The review panel must hide while the question is open and come back after the answer "no".
    Object* review = Object::Create("StoryReviewPanel", Object::Find("MainCamera"));
    PressBack();
    EXPECT_TRUE(Sees(Message::AppricationQuit, 0));
    EXPECT_FALSE(review->IsShown());
    PressBack();
    EXPECT_EQ(Object::Find("PopupPanel")->ChildCount(), 3u) << "the popup must not open twice";
    TapText(Message::No);
    Wait(1.5f);
    EXPECT_TRUE(review->IsShown());

    // Pressed directly, because the wait in PressBack would give the popup time to open, and the
    // tap would no longer be early.
    Keyboard::Press(Key::Back);
    ASSERT_TRUE(IgnoresEarlyTap(Message::Yes));
    EXPECT_FALSE(Window::HasQuit());
    Enter("MyRoomScene");  // the popup closes with its scene
    // The question must open again here: nothing may remember the popup that vanished with the old
    // scene.
    PressBack();
    EXPECT_TRUE(Sees(Message::AppricationQuit, 0));
}

TEST_F(ResidentControllerTest, ChangingTheDevicesClockDoesNotRestartTheApp) {
    Frames::Pause(true);
    // Nine hours are far more than the hour that leads to a restart, but just the date changes.
    // Absences are measured with Clock, which stays as it was.
    Dates::SetNow(Dates::Now() + 9h);
    Frames::Pause(false);
    Wait(1);
    EXPECT_EQ(Scenes::Active(), "SkinScene");
}

TEST_F(ResidentControllerTest, TheAppRestartsAfterALongAbsence) {
    const auto checks = [this] { return CountCalls(CairnConfig::API_RESUME_CHECK); };
    // Exactly 3600 seconds are still short: the app asks the server once and stays in its scene.
    // One second more, as below, restarts it.
    GoAway(3600s);
    EXPECT_TRUE(WaitUntil([&] { return checks() == 1; }));
    Wait(1);
    EXPECT_EQ(Scenes::Active(), "SkinScene");

    // Landscape means that a story is being read. Even two hours then cause neither a restart nor
    // another call.
    SetResolution::Set(SetResolution::Resolution::LandScape_Left);
    GoAway(7200s);
    Wait(1);
    EXPECT_EQ(Scenes::Active(), "SkinScene") << "a story must not be interrupted";
    EXPECT_EQ(checks(), 1);

    SetResolution::Set(SetResolution::Resolution::Portrait);
    GoAway(3601s);
    EXPECT_TRUE(Arrives(SceneName::TopScene));
}

TEST_F(ResidentControllerTest, TheAppRestartsIfTheDeviceWasAsleepForLong) {
    SetResolution::Set(SetResolution::Resolution::LandScape_Left);
    // No pause is reported here; the time simply jumps between two frames.
    Clock::Skip(7200);
    Wait(1);
    SetResolution::Set(SetResolution::Resolution::Portrait);
    // The 7200 seconds skipped in landscape must not be added to these 3600, or the app would
    // restart now.
    Clock::Skip(3600);
    Wait(1);
    EXPECT_EQ(Scenes::Active(), "SkinScene");
    Clock::Skip(3601);
    EXPECT_TRUE(Arrives(SceneName::TopScene));
}

TEST_F(ResidentControllerTest, PointsReceivedDuringAnAbsenceAreAnnouncedOnTheTitleScreen) {
    server_->SetFault(CairnConfig::API_RESUME_CHECK, 200,
                      Sample::Wire::Success(
                          {{"common_user_data",
                            {{"result_outer_purchase", {{"status", 1}, {"point", 300}, {"heart", 0}}}}}}));
    GoAway(3601s);
    // The points must have arrived before the restart is checked, since the test is about what
    // remains of them afterwards.
    ASSERT_TRUE(WaitUntil([] { return User().tesseraExchangePoint == 300; }));
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_EQ(User().tesseraExchangeStatus, 1) << "the message hasn't been shown yet";
}

// Answers at once that nothing is owned. The ids go into a list of the test, because the store
// itself is handed over to SetService.
struct AskedStore : Billing {
    explicit AskedStore(std::vector<std::string>& asked) : asked(asked) {}
    void CheckPurchased(const std::vector<std::string>& ids, Answer<Ownership> answer) override {
        asked = ids;
        answer(kSuccess, {});
    }
    std::vector<std::string>& asked;
};

TEST_F(ResidentControllerTest, ChecksForAppStoreRewardsWhenTheReaderReturnsToTheApp) {
    std::vector<std::string> asked;
    SetService<Billing>(std::make_unique<AskedStore>(asked));
    GooglePlayPointsDao::ItemList->emplace_back().productId = "reward";
    PlatformPriceDao::ItemList->emplace_back().productId = "promotion";
    // Each scene must ask for its own list of products. A minute is too short for a restart, so
    // the scene stays open.
    for (const auto& [scene, product] : {std::pair("SkinScene", "reward"), {"TopScene", "promotion"}}) {
        Enter(scene);
        GoAway(60s);
        EXPECT_TRUE(WaitUntil([&] { return !asked.empty(); }));
        // Takes the ids and leaves the list empty, so that the next round waits for a new
        // question.
        EXPECT_THAT(std::exchange(asked, {}), ElementsAre(product)) << scene;
    }
}

TEST_F(ResidentControllerTest, SchedulesRemindersWhenTheReaderLeavesTheApp) {
    std::map<int, int> delays;
    SetService<Notifications>(std::make_unique<RecordedNotifications>(delays));
    // The list of push notices is still empty, which counts as turned off.
    Frames::Pause(true);
    EXPECT_TRUE(delays.empty()) << "the reader has turned notifications off";
    Frames::Pause(false);

    EditUser().pushNoticeList.emplace_back();
    constexpr int kDay = 86400, kHour = 3600;
    // Reminders keep the minute and fall between 19:00 and 20:00: from 18:07 it is one hour to
    // 19:07, from 20:07 it is 23. The first one leaving at 18:07 is thus due after 3600 + 5 *
    // 86400 = 435600 seconds.
    for (const auto& [time, wait] :
         {std::pair("2024-05-01 18:07:00", kHour), {"2024-05-01 20:07:00", 23 * kHour}}) {
        Dates::SetNow(*Dates::Parse(time));
        Frames::Pause(true);
        EXPECT_THAT(delays, ElementsAre(std::pair(1, wait + 5 * kDay), std::pair(2, wait + 10 * kDay),
                                        std::pair(3, wait + 15 * kDay), std::pair(4, wait + 20 * kDay)));
        Frames::Pause(false);
        // Returning to the app withdraws the reminders.
        EXPECT_TRUE(delays.empty());
    }
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_RESUME_CHECK) == 1; }));
}

TEST_F(ResidentControllerTest, ErrorsAreSentToTheServerAndNeverInterruptAChapter) {
    const auto reports = [this] { return server_->Calls(CairnConfig::API_ERROR_CALL); };
    Throw([] { throw std::runtime_error("odd"); });
    ASSERT_TRUE(WaitUntil([&] { return reports().size() == 1; }));
    // The text is copied, because reports() returns a temporary list.
    const std::string report(reports()[0].fields.at("content").as_string());
    EXPECT_THAT(report, HasSubstr("ExceptionSceneName=SkinScene | UIRoot: std::runtime_error: odd |"));
    EXPECT_FALSE(Sees(Message::DataFileError, 0));

    // Using an empty Ref is reported like the error above, but it also shows a message that leads
    // to the title screen.
    Throw([] { Ref<Object>()->SetShown(true); });
    ASSERT_TRUE(Sees("ファイルの取得に失敗"));
    TapText(Message::Yes);
    EXPECT_TRUE(Arrives(SceneName::TopScene));

    Enter("PlayScene");
    Throw([] { std::vector<int>().at(1); });
    Wait(1);
    EXPECT_FALSE(Sees("ファイルの取得に失敗", 0)) << "a chapter must not be interrupted";
    // One warning for each of the three exceptions.
    EXPECT_EQ(TakeWarnings().size(), 3);
}

TEST_F(ResidentControllerTest, APopupThatFailsToLoadLeadsToTheTitleScreen) {
    const auto open = [] { CommonPopupManager::ShowPopup("Popup/Unknown"); };
    {
        const TemporaryFolder assets;
        Assets::AddFolder(assets.Path());
        // An empty layout takes the place of the message's own, so the popup that should tell of
        // the error fails too.
        ASSERT_FALSE(Files::Write(assets.Path() / "prefabs/Popup/MessageSmallPopup.xml", ""));
        Throw(open);
        Wait(1);
        EXPECT_EQ(TakeWarnings().size(), 3)
            << "the message itself can't be loaded, and must be tried only once";
    }
    // The temporary folder is gone after the block, so this time the message can be loaded, and a
    // single warning remains.
    Enter("SkinScene");
    Throw(open);
    ASSERT_TRUE(Sees("ファイルの取得に失敗"));
    TapText(Message::Yes);
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_EQ(TakeWarnings().size(), 1);
}

}  // namespace
