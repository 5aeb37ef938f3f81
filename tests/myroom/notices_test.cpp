/*
 * Switches the room's notices on and off and checks where each setting goes: the one for the score
 * stays on the device, the one for the end of a break goes to the server. The latter also follows
 * the device's permission, which a test can withdraw and give back. Calls reach the server some
 * time after a tap, so the tests wait for them before comparing.
 */
#include "core/storage/prefs_data_key.h"
#include "myroom/notices/my_room_notice_popup.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "tests/myroom/room_visit.h"

namespace {

struct Device : Notifications {
    // Refers to the fixture's flag, so a test can change the permission after the service was
    // handed over.
    bool& isAllowed;
    explicit Device(bool& allowed) : isAllowed(allowed) {}
    bool AreAllowed() const override { return isAllowed; }
};

class RoomNoticesTest : public RoomVisit {
protected:
    RoomNoticesTest() { SetService<Notifications>(std::make_unique<Device>(isAllowed_)); }

    void Open(bool isWanted) {
        // The server stores the opposite, whether the notice is ignored, hence the negation.
        ChangeReader([isWanted](Sample::User& user) { Sample::SetPushIgnored(user, 6, 0, !isWanted); });
        CommonPopupManager::ShowPopup<MyRoomNoticePopup>(CairnConfig::POPUP_MYROOM_NOTICE)->SetLayout(0);
        Wait(1);
    }
    static bool IsOn(const char* section) {
        return Popup("MyRoomNoticePopup")->Child(section)->Child("ButtonGroup/ButtonOn")->IsShown();
    }
    static void Switch(const char* section) {
        Tap(*Popup("MyRoomNoticePopup")->Child(section)->Child("ButtonGroup"));
    }
    // Lists the flags in the order of the calls, "1" for off and "0" for on.
    std::vector<std::string> Sent() const {
        std::vector<std::string> flags;
        for (const Sample::ReceivedCall& call : server_->Calls(CairnConfig::API_PUSH_RESIST))
            flags.emplace_back(call.fields.at("ignore_push_flag").as_string());
        return flags;
    }

    bool isAllowed_ = true;
};

TEST_F(RoomNoticesTest, OnlyTheSettingForTheCharactersBreakIsSentToTheServer) {
    Open(true);
    EXPECT_TRUE(IsOn("ScoreClearNotice")) << "the notice is on by default";
    Switch("ScoreClearNotice");
    EXPECT_EQ(Tacet::TcPermanentData::GetData(PrefsDataKey::SCORE_CLEAR_NOTICE_FLAG), "0");
    Switch("EndofBreakNotice");
    ASSERT_TRUE(WaitUntil([&] { return !Sent().empty(); }));
    // A single entry proves that the first switch sent nothing.
    EXPECT_EQ(Sent(), std::vector<std::string>{"1"});
    EXPECT_FALSE(IsOn("EndofBreakNotice"));
}

TEST_F(RoomNoticesTest, ASwitchRevertsIfTheServerRefusesTheChange) {
    Open(true);
    server_->Refuse(CairnConfig::API_PUSH_RESIST, 500, "いまはできません。");
    Switch("EndofBreakNotice");
    ASSERT_TRUE(Sees("いまはできません。"));
    CommonPopupManager::ClosePopup();
    Wait(1);
    EXPECT_TRUE(IsOn("EndofBreakNotice"));
}

TEST_F(RoomNoticesTest, FollowTheDevicesNotificationPermission) {
    isAllowed_ = false;
    Open(true);
    ASSERT_TRUE(WaitUntil([&] { return !User().pushFlag(6); }));
    EXPECT_FALSE(IsOn("EndofBreakNotice"));
    Switch("EndofBreakNotice");
    // Leaves time for a call that shouldn't come; the one in the list was sent on opening.
    Wait(2);
    EXPECT_EQ(Sent(), std::vector<std::string>{"1"})
        << "nothing is sent until the device allows notifications";
    // Pausing and resuming stands for a visit to the device's settings. On return, the switch
    // tapped above takes effect.
    Frames::Pause(true);
    isAllowed_ = true;
    Frames::Pause(false);
    ASSERT_TRUE(WaitUntil([&] { return Sent().size() == 2; }));
    EXPECT_EQ(Sent().back(), "0");
}

}  // namespace
