/*
 * Drives the closet popup from choosing to saving. Taps change a choice on the client; the
 * confirmation after 決定 has to be accepted before API_MYROOM_SETTING is called, and the tests then
 * wait for the room's state to follow. Items can also be won in a play or bought in a bundle, and
 * then have to be usable here. One test has the server refuse the items, to see what stays
 * visible.
 */
#include "interfaces/myroom.h"
#include "tests/myroom/room_popup.h"

namespace {

class ClosetTest : public RoomPopup {
protected:
    static constexpr char kPopup[] = "MyRoomClosetPopup";

    void Open(Room::TAB tab = Room::TAB::DRESS_TAB) {
        Room::ShowCloset(kRen, tab);
        ASSERT_TRUE(Sees("クローゼット"));
        Wait(1);
        ASSERT_TRUE(WaitForPictures());
    }
};

TEST_F(ClosetTest, AppliesTheChosenItems) {
    SetBond({.score = 60});  // enough affection for the second level
    Open();
    TapText("閉店後のカーディガン");
    TapText("BGM");
    ASSERT_TRUE(Sees("夕暮れの川"));
    Wait(0.5f);
    ASSERT_TRUE(WaitForPictures());
    // This music is in use already, so tapping it turns the music off.
    TapText("夕暮れの川");
    TapText("決定");
    ASSERT_TRUE(Sees("（外す）"));
    TapIn("MessageSmallPopup", "CloseButton");
    Wait(1);
    EXPECT_TRUE(LastCall(CairnConfig::API_MYROOM_SETTING).empty()) << "closing the popup saves nothing";
    // The choices have outlived the closed confirmation, so they needn't be tapped again.
    TapText("決定");
    ASSERT_TRUE(Sees("（外す）"));
    TapText("はい");
    ASSERT_TRUE(WaitUntil([this] { return !LastCall(CairnConfig::API_MYROOM_SETTING).empty(); }));
    const Json::Object sent = LastCall(CairnConfig::API_MYROOM_SETTING);
    EXPECT_EQ(sent.at("setting_type"), Json::Value({1, 4}));
    // 1102 is the chosen cardigan for type 1, and 0 means no music for type 4.
    EXPECT_EQ(sent.at("setting_id"), Json::Value({1102, 0}));
    ASSERT_TRUE(WaitUntil([] { return MyRoom().dressId == 1102; }));
    EXPECT_EQ(MyRoom().bgm, "");
}

TEST_F(ClosetTest, ItemsCanBeInspectedBeforeBuying) {
    Open(Room::TAB::COMMENT_PACK_TAB);
    TapIn(kPopup, "Sheet/ScrollPanel/2/00000/InfoIcon");
    ASSERT_TRUE(Sees("六つの言葉が増えます"));
    Wait(1);
}

TEST_F(ClosetTest, TheDetailsOfAnEventItemLeadToTheEvent) {
    Open(Room::TAB::BACKGROUND_TAB);
    TapIn(kPopup, "Sheet/ScrollPanel/3/00003/InfoIcon");
    TapText("イベントへ");
    EXPECT_TRUE(Arrives(SceneName::GachaEventTopScene));
}

TEST_F(ClosetTest, ContainsItemsWonInAnEvent) {
    // The play goes straight to the server's API, before the closet is opened, so that the closet
    // loads with the prize in it.
    Result(CommonWebRequest::Api(CairnConfig::API_GACHA_TOP, {{"m_gacha_series_id", 1}}));
    server_->Set("dice", 40);  // the next play wins the background that is chosen below
    Result(CommonWebRequest::Api(CairnConfig::API_GACHA_PLAY, {{"m_gacha_series_id", 1},
                                                               {"gacha_type", 1},
                                                               {"play_number", 1},
                                                               {"free_gacha_appli_flag", 0},
                                                               {"coupon_m_get_item_id", 0},
                                                               {"coupon_number", 0},
                                                               {"coupon_discount", 0}}));
    Open(Room::TAB::BACKGROUND_TAB);
    TapText("月夜の書斎");
    TapText("決定");
    ASSERT_TRUE(Sees("に変更します")) << "a change needs a confirmation";
    TapText("はい");
    EXPECT_TRUE(WaitUntil([] { return MyRoom().BgFileName().ends_with("/room-moon.png?ct=2"); }));
}

TEST_F(ClosetTest, ContainsItemsBoughtInABundle) {
    Open(Room::TAB::BACKGROUND_TAB);
    TapText("雨の月曜日");
    TapText("セットを購入");
    ASSERT_TRUE(Sees("蓮と過ごす月曜セット"));
    TapText("370pt で購入");
    ASSERT_TRUE(Sees("を交換しますか"));
    TapText("はい");
    ASSERT_TRUE(Sees("完了"));
    TapText("閉じる");
    ASSERT_TRUE(Sees("蓮と過ごす月曜セット"));
    TapIn("BundleDetailPopup", "Sheet/CloseButton");
    // The bundle cost 370pt, so the reader had 1250pt before: 1250 - 370 = 880.
    ASSERT_TRUE(Sees("880pt"));
    EXPECT_TRUE(Sees("2/4"));
}

TEST_F(ClosetTest, ChangingTheFilterClearsTheSelection) {
    Open(Room::TAB::BACKGROUNDMUSIC_TAB);
    TapText("夕暮れの川");
    // The filter is changed in another tab, yet the music chosen before is dropped as well.
    TapText("衣装");
    TapText("取得済み");
    TapText("決定");
    EXPECT_TRUE(Sees("選択されていません"));
}

TEST_F(ClosetTest, IfLoadingFailsThePreviousCharactersItemsAreHidden) {
    // Fills the popup with the first character's items, so there is something to hide when the
    // next load fails.
    Open();
    TapIn(kPopup, "Sheet/CloseButton");
    ASSERT_TRUE(WaitUntilClosed(kPopup));
    server_->Refuse(CairnConfig::API_MYROOM_CLOSET, 404, "このクローゼットは見つかりません。");
    Room::ShowCloset(kMio);
    ASSERT_TRUE(Sees("このクローゼットは見つかりません。"));
    EXPECT_FALSE(Popup(kPopup)->Child("Sheet")->IsShown());
}

}  // namespace
