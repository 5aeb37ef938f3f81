/*
 * Checks the notification settings and the report of an opened notification. A switch changes the
 * reader's record on the server and the app's own copy, so the tests look at both: Ignores asks
 * the server, and pushFlag reads the copy. Device stands in for the device's settings, and its
 * permission decides whether the switches can have an effect at all.
 */
#include "platform/device/notifications.h"
#include "account/notifications/notification_setting_popup.h"
#include "account/notifications/push_log.h"
#include "platform/device/permissions.h"
#include "tests/support/story_run.h"

namespace {

// The numbers matter, because they are passed on as plain integers: All is 1, and the rest count
// up to 5 for DailyFree. All is the main switch, and Whole belongs to the switch for news from the
// app.
enum Type { All = 1, Whole, Title, Subscription, DailyFree };

// The device's own settings, which the reader can change outside the app.
struct Device : Notifications, Permissions {
    // A reference, because two Device objects are in use, one for each service, and both must see
    // the same permission.
    bool& isAllowed;
    explicit Device(bool& allowed) : isAllowed(allowed) {}
    bool AreAllowed() const override { return isAllowed; }
    // Acts as if the reader allowed notifications as soon as the settings open.
    void OpenSettings() override { isAllowed = true; }
};

class NotificationSettingsTest : public StoryRun {
protected:
    // The services get separate objects, since each one owns its own. They share isAllowed_, which
    // has its value before this body runs.
    NotificationSettingsTest() {
        SetService<Notifications>(std::make_unique<Device>(isAllowed_));
        SetService<Permissions>(std::make_unique<Device>(isAllowed_));
    }
    void Open() {
        NotificationSettingPopup::Open();
        ASSERT_TRUE(Sees("すべての通知"));
        Wait(1);
    }
    // True if the server doesn't send this kind of notification to the reader.
    bool Ignores(int type, int title = 0) {
        const auto user = server_->GetUser(ReaderId());
        return Sample::IsPushIgnored(user, type, title);
    }
    std::size_t Sent() const { return CountCalls(CairnConfig::API_PUSH_RESIST); }
    static std::string GetData(Tacet::TcPermanentData::KEY key) {
        return Tacet::TcPermanentData::GetData(key);
    }

    bool isAllowed_ = true;
};

TEST_F(NotificationSettingsTest, EachKindOfNotificationAndEachTitleHasItsOwnSwitch) {
    Open();
    TapText("アプリからのお知らせ");
    EXPECT_TRUE(WaitUntil([this] { return Ignores(Whole); }));
    EXPECT_TRUE(WaitUntil([] { return !User().pushFlag(Whole); }));
    Tap(*Object::Find("Titles")->Child("Grid/2"));
    EXPECT_TRUE(WaitUntil([this] { return Ignores(Title, 2); }));
    // Turning off title 2 touches neither title 1 nor the switch for titles as a whole.
    EXPECT_FALSE(Ignores(Title, 1));
    EXPECT_TRUE(User().pushFlag(Title)) << "other titles are still on";
    Wait(0.5f);
}

TEST_F(NotificationSettingsTest, ADoubleTapSendsOneChange) {
    Open();
    // The delay keeps the first change open, so the second tap falls into it. If both counted, two
    // calls would be sent and the switch would end up on again.
    server_->Delay(CairnConfig::API_PUSH_RESIST, std::chrono::seconds(1));
    for (int taps = 0; taps < 2; ++taps) TapText("アプリからのお知らせ");
    EXPECT_TRUE(WaitUntil([] { return !User().pushFlag(Whole); }));
    Wait(1);
    EXPECT_EQ(Sent(), 1U);
}

TEST_F(NotificationSettingsTest, ASwitchShowsTheServersStateAfterALostReply) {
    Open();
    // The server has already made the change when the connection breaks. The retry must lead to
    // the same state and not switch it back.
    server_->LoseReply(CairnConfig::API_PUSH_RESIST, Sample::ConnectionBreak::Within);
    TapText("アプリからのお知らせ");
    TapText("リトライ");
    EXPECT_TRUE(WaitUntil([] { return !User().pushFlag(Whole); }));
    EXPECT_TRUE(Ignores(Whole));
}

TEST_F(NotificationSettingsTest, TurningAllNotificationsOffAsksForConfirmation) {
    Open();
    TapText("すべての通知");
    TapText("いいえ");
    Wait(1);
    // The question alone sends nothing. The call is made after the reader has agreed.
    EXPECT_EQ(Sent(), 0U);
    TapText("すべての通知");
    TapText("はい");
    EXPECT_TRUE(WaitUntil([this] { return Ignores(All); }));
    TapText("アプリからのお知らせ");
    Wait(0.5f);
    EXPECT_EQ(Sent(), 1U) << "while all are off, the other switches do nothing";
}

TEST_F(NotificationSettingsTest, BlockedNotificationsLeadToTheDeviceSettings) {
    // Set before the popup opens, because opening it is what tells the server about the block.
    isAllowed_ = false;
    Open();
    EXPECT_TRUE(WaitUntil([this] { return Ignores(All); }))
        << "the server is told that the device blocks notifications";
    EXPECT_TRUE(WaitUntil([] { return !User().pushFlag(All); }));
    TapText("すべての通知");
    ASSERT_TRUE(Sees("端末の設定で"));
    TapText("設定する");
    EXPECT_TRUE(WaitUntil([this] { return isAllowed_; }));
    // Leaves the app and returns to it, as the reader does after a visit to the settings. The new
    // permission is noticed on the return.
    for (const bool isAway : {true, false}) Frames::Pause(isAway);
    EXPECT_TRUE(WaitUntil([this] { return !Ignores(All); })) << "the reader's earlier choice is applied";
}

TEST_F(NotificationSettingsTest, AnOpenedNotificationIsReportedToTheServerOnce) {
    auto* controller = Root()->Add<PushNotificationAchievementController>();
    // None of these texts can be reported: empty, no JSON, an array instead of an object, and an
    // object without a reserve_id.
    for (const char* text : {"", "no JSON", "[]", R"({"open_pattern_id": "1"})"})
        controller->SendAchievementLog(text);
    // The same notification is handed over twice but has to be reported once.
    for (int times = 0; times < 2; ++times)
        controller->SendAchievementLog(R"({"reserve_id": 12, "open_pattern_id": "1"})");
    const auto reports = [this] { return server_->Calls(CairnConfig::API_POST_PUSH_LOG); };
    ASSERT_TRUE(WaitUntil([&] { return !reports().empty(); }));
    // Waits for a second report that must not come. A count taken right after the first would
    // prove little.
    Wait(1);
    EXPECT_EQ(reports().size(), 1U);
    EXPECT_EQ(reports().front().fields.at("reserve_id"), "12");
}

}  // namespace
