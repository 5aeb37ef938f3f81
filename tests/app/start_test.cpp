/*
 * Starts the whole app against a test server and follows it from the title screen to the home or a
 * story. The tests prepare the server, the stored data or the device's services first, then call
 * App::Start and look at what appears. BeginNewRun stands for closing the app: the stored data and
 * the server stay, so a second App::Start shows what the app remembers.
 */
#include "app/start.h"

#include "account/links/deep_link_controller.h"
#include "core/net/cairn_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/date_time.h"
#include "platform/device/device_facts.h"
#include "platform/device/installed_apps.h"
#include "platform/files/preferences.h"
#include "platform/scene/scenes.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/startup/top_scene_controller.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

namespace {

using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::KEY;

constexpr char kStart[] = "タップしてはじめる", kAgree[] = "同意する";

class StartTest : public ServerScreen {
protected:
    // Creates a reader who has accepted the terms before.
    void Agree() {
        // Kept for tests that change this account on the server later.
        user_ = BecomeUser().id;
        Tacet::TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, "1");
    }
    void AgreeToTerms() {
        // The first tap comes before the boxes are ticked, and must not close the terms.
        TapText(kAgree);
        Wait(2);
        ASSERT_TRUE(Sees(kAgree, 0)) << "the terms stay open until both boxes are ticked";
        Tap("ButtonPolicyCheck");
        Tap("ButtonPrivacyPolicyCheck");
        TapText(kAgree);
        Wait(2);
    }
    // Expects the start text without the terms and one registration in all. The server outlives
    // the runs, so the count would be 2 if a later start had registered the reader again.
    void ExpectKnown(const std::string& reader) {
        ASSERT_TRUE(Sees(kStart));
        EXPECT_EQ(ReaderId(), reader);
        EXPECT_EQ(CountCalls("/user_registration_api.php"), 1);
        Wait(1);
        EXPECT_FALSE(Sees(kAgree, 0));
    }

    std::string user_;
};

TEST_F(StartTest, OnlyTheFirstStartRegistersTheReader) {
    App::Start();
    Tick(3);
    AgreeToTerms();
    // Read in the first run and compared after each restart.
    const std::string reader = ReaderId();
    EXPECT_FALSE(reader.empty());
    ExpectKnown(reader);
    TapText(kStart);
    EXPECT_TRUE(Arrives(SceneName::SceneConnectScene));
    Wait(0.4f);
    EXPECT_TRUE(Arrives(SceneName::MainScene));
    Wait(2);

    BeginNewRun();
    App::Start();
    ExpectKnown(reader);

    // Removes the preferences but not the rest of the data folder. The app must find the same
    // reader again and report the loss to the server.
    Preferences::DeleteAll();
    BeginNewRun();
    App::Start();
    ExpectKnown(reader);
    const auto reports = server_->Calls(CairnConfig::API_ERROR_CALL);
    ASSERT_FALSE(reports.empty());
    EXPECT_EQ(reports.back().fields.at("content").as_string(), "Delete Prefarense : " + reader);
}

TEST_F(StartTest, AFailedRegistrationCanBeRetried) {
    // Only the registration fails, so the retry after ClearFault has to repeat that request and
    // then go on to the terms.
    server_->SetFault(Tacet::TcAppConfig::TACET_USER_REGISTRATION_API_URL, Sample::Fault::InternalError);
    App::Start();
    ASSERT_TRUE(Sees(Message::ApiErrorButtonRetry));
    server_->ClearFault(Tacet::TcAppConfig::TACET_USER_REGISTRATION_API_URL);
    TapText(Message::ApiErrorButtonRetry);
    AgreeToTerms();
    EXPECT_TRUE(Sees(kStart));
}

TEST_F(StartTest, DoesNotRegisterTheReaderIfNothingCanBeStored) {
    std::ofstream(Folder() / "file") << "no folder";
    // "file" is an ordinary file, so no folder can be created below it and each attempt to store
    // something fails.
    DataFolder::Set(Folder() / "file/data");  // as on a disk that can't be written
    App::Start();
    ASSERT_TRUE(Sees("保存できない"));
    TapText(Message::ApiErrorButtonRetry);
    Wait(2);
    ASSERT_TRUE(Sees("保存できない")) << "the error appears again after a failed retry";
    // An account that is registered but can't be stored would be lost at the next start, so no
    // request may have gone out yet.
    EXPECT_TRUE(server_->Calls(Tacet::TcAppConfig::TACET_USER_REGISTRATION_API_URL).empty());
    // Makes storing possible again. The same retry button now has to lead to a single
    // registration, which ExpectKnown counts.
    DataFolder::Set(Folder());
    TapText(Message::ApiErrorButtonRetry);
    AgreeToTerms();
    ExpectKnown(ReaderId());
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(StartTest, DoesNotContinueWithoutTheCatalogue) {
    // The answer has status 200 and claims success but holds no data, so the app must look at the
    // content and not only at the status.
    server_->SetFault(CairnConfig::API_GET_MASTER_CHECK, 200, R"({"result": true, "data": {}})");
    App::Start();
    ASSERT_TRUE(Sees("通信に失敗しました"));
    EXPECT_FALSE(Sees(kStart, 0));
    server_->ClearFault(CairnConfig::API_GET_MASTER_CHECK);
    TapText(Message::ApiErrorButtonRetry);
    AgreeToTerms();
    EXPECT_TRUE(Sees(kStart));
}

TEST_F(StartTest, AServerSettingOpensTheOlderHomeScreen) {
    // Set before the start, because the choice between HomeScene and MainScene depends on it.
    server_->Set("home_renewal", 0);
    Agree();
    App::Start();
    TapText(kStart);
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
    Wait(1);
}

TEST_F(StartTest, NewTermsMustBeAcceptedAgain) {
    BecomeUser();
    // An older version than the current "1", so the terms open although the reader already has an
    // account.
    Tacet::TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, "0");
    App::Start();
    AgreeToTerms();
    EXPECT_EQ(GetData(PrefsDataKey::POLICY_VERSION), "1");
}

TEST_F(StartTest, WarnsWhenTheDiskIsAlmostFull) {
    // Replaces the device's answer about free space with a fixed number.
    struct Facts : DeviceFacts {
        std::int64_t free;
        explicit Facts(std::int64_t free) : free(free) {}
        std::int64_t FreeSpace(const std::filesystem::path&) const override { return free; }
    };
    // 400 MiB, that is 400 * 1024 * 1024.
    constexpr std::int64_t kEnough = 419'430'400;  // bytes; the app warns if less is free
    Agree();
    // One byte below the limit: 419,430,399 free bytes must give the warning, which the reader can
    // accept and go on.
    SetService<DeviceFacts>(std::make_unique<Facts>(kEnough - 1));
    App::Start();
    ASSERT_TRUE(Sees("容量"));
    TapText(Message::Yes);
    EXPECT_TRUE(Sees(kStart));

    BeginNewRun();
    // Exactly at the limit there is no warning, so the start text appears without a tap.
    SetService<DeviceFacts>(std::make_unique<Facts>(kEnough));
    App::Start();
    EXPECT_TRUE(Sees(kStart));
}

TEST_F(StartTest, ShowsTheAccountTransferReminderEveryThirtyDays) {
    const auto reminder = [] { return GetData(PrefsDataKey::TRANSFER_REMIND_REFERENCE_DATE); };
    Agree();
    App::Start();
    ASSERT_TRUE(Sees(kStart));
    // Counting back from the date the app has stored itself keeps the test in step with the app's
    // idea of today.
    const auto today = Dates::Parse(reminder());
    ASSERT_TRUE(today) << "the first start stores its date";
    // With a stored date 29 days back nothing appears and the date stays. With 30 days the
    // reminder appears and the date is replaced.
    for (const auto& [days, isDue] : {std::pair(29, false), {30, true}}) {
        const std::string last = Dates::Text(*today - std::chrono::days(days));
        Tacet::TcPermanentData::SetData(PrefsDataKey::TRANSFER_REMIND_REFERENCE_DATE, last);
        BeginNewRun();
        App::Start();
        // Waits for the button itself to be active, as the reminder may lie over the title screen
        // by then.
        ASSERT_TRUE(
            WaitUntil([] { return Object::Find("ButtonStart") && Object::Find("ButtonStart")->IsActive(); }));
        Wait(1);
        EXPECT_EQ(Sees("再インストールした方へ", 0), isDue) << days;
        EXPECT_EQ(reminder() != last, isDue) << "the thirty days start again only after a reminder";
    }
}

TEST_F(StartTest, TheCatalogueSetsThePictureOfTheTitleScreen) {
    struct OtherApps : InstalledApps {
        // Marks title 1 and leaves out title 2, which leads to the playerType of 2 checked at the
        // end.
        std::string FindMissing(const std::string&) const override { return R"({"1": true})"; }
    };
    std::filesystem::create_directories(options_.contentFolder);
    // The two pictures have different shapes, 8 x 4 and 4 x 8, so the size alone tells which one
    // is shown.
    Image(8, 4).SavePng(options_.contentFolder / "one.png");
    Image(4, 8).SavePng(options_.contentFolder / "two.png");
    const auto size = [] {
        const PictureRef& picture =
            Object::Find("BackgroundPanel")->Child("Texture")->Get<Texture>()->GetPicture();
        // Gives zero while no picture is loaded, so WaitUntil can go on asking.
        return picture ? picture->Size() : Vec2(0);
    };
    Agree();
    // Stores the catalogue before the start. It ties each picture to an imgtype and lists the two
    // titles; a false result means that it was accepted.
    ASSERT_FALSE(MasterDao::CheckCommonMasterData(boost::json::parse(R"({"common_master_data": {
        "m_top_image": [{"topid": 1, "imgtype": 1, "img": "/one.png"}, {"topid": 2, "imgtype": 2, "img": "/two.png"}],
        "m_tutorial_title_list": {"1": {"m_title_id": 1, "active_scheme_name": "a"},
                                  "2": {"m_title_id": 2, "active_scheme_name": "b"}}}})")));
    App::Start();
    ASSERT_TRUE(Sees(kStart));
    EXPECT_TRUE(WaitUntil([&] { return size() == Vec2(8, 4); }));
    EXPECT_FALSE(Object::Find("Wordmark")->IsActive())
        << "the wordmark is hidden, because the picture contains one";

    SetService<InstalledApps>(std::make_unique<OtherApps>());
    // Resets the stored type, so that SetTopImage works it out again with the new service.
    EditUser().userInstallType = 0;
    Object::Find("Controller")->Get<TopSceneController>()->SetTopImage();
    EXPECT_TRUE(WaitUntil([&] { return size() == Vec2(4, 8); }))
        << "readers with another of our apps see the second picture";
    EXPECT_TRUE(Sees(kStart)) << "the start text is visible on the new picture";
    EXPECT_EQ(User().playerType, 2);
}

TEST_F(StartTest, AnAccountFromAnotherDeviceMustBeConfirmed) {
    Agree();
    server_->ChangeUser(user_, [](Sample::User& user) {
        // The two devices differ, which is what makes the app ask for a confirmation.
        user.state["device"] = "another";
        user.state["seen_device"] = "this one";
    });
    App::Start();
    // Closing the popup isn't a confirmation: each tap on the start text has to bring it back
    // instead of opening the home.
    for (int taps = 0; taps < 2; ++taps) {
        ASSERT_TRUE(Sees("アプリが復元されました"));
        CommonPopupManager::ClosePopup();
        TapText(kStart);
    }
    EXPECT_TRUE(Sees("アプリが復元されました"));
}

TEST_F(StartTest, ALinkThatOpenedTheAppIsFollowedAfterTheTermsAreAccepted) {
    App::Start();
    // Lets the first frame create the DeepLink object that is looked up next.
    Tick();
    Object::Find("DeepLink")->Get<DeepLinkController>()->Receive("pirou://home/2");
    ASSERT_TRUE(Sees(kAgree));
    Wait(1);
    EXPECT_EQ(Scenes::Active(), "TopScene") << "the link waits until the terms are accepted";
    AgreeToTerms();
    // Any scene but the title will do, since the link is followed through other scenes.
    EXPECT_TRUE(WaitUntil([] { return Scenes::Active() != "TopScene"; }));
}

TEST_F(StartTest, AShortcutInTheAppIconsMenuResumesTheLastStory) {
    Agree();
    for (const bool isOpen : {false, true}) {  // whether the app is open when the reader uses the shortcut
        SCOPED_TRACE(isOpen);
        App::Start();
        Tick();
        // In the second round the title screen is ready before the flag is set; in the first the
        // flag is already there while the app is still starting.
        if (isOpen) ASSERT_TRUE(Sees(kStart));
        SessionData::Set(SessionDataKey::THREED_TOUCH_START_FLAG, true);
        EXPECT_TRUE(Arrives(SceneName::SceneConnectScene));
        EXPECT_EQ(Window::GetOrientation(), Window::Orientation::Landscape)
            << "the screen is in landscape for the story";
        // Ends this run, so the next round starts the app anew with the same reader.
        BeginNewRun();
    }
}

}  // namespace
