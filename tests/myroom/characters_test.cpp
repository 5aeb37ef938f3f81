/*
 * Unlocks characters, invites them and sorts them in the list popup, mainly by tapping visible
 * texts, with the sample server answering. Some replies are dropped or emptied on purpose, to show
 * what the client keeps by itself. Unlocking and inviting are separate steps: a character is
 * unlocked with a key or points, and then has to be called to the room.
 */
#include "interfaces/myroom.h"
#include "platform/ui/controls/pull_down.h"
#include "sample/server/http/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/myroom/room_popup.h"
#include "tests/support/catalogue.h"

namespace {

class CharactersTest : public RoomPopup {
protected:
    void Open() {
        Room::ShowCharaList();
        ASSERT_TRUE(Sees("カレに会いに行く"));
        Wait(1);
        ASSERT_TRUE(WaitForPictures());
    }
    void SetKeys(int keys) {
        server_->ChangeUser(user_,
                            [keys](Sample::User& user) { Sample::StatePart(user, "room")["keys"] = keys; });
    }
};

TEST_F(CharactersTest, UnlockingIsNotRepeatedAfterALostReply) {
    // With a second key left, a repeated request wouldn't fail for lack of keys, so the count of
    // calls at the end is what matters.
    SetKeys(2);
    Open();
    TapText("澪");
    ASSERT_TRUE(Sees("鍵を使う"));
    server_->LoseReply(CairnConfig::API_MYROOM_CHARA_RELEASE);  // the key is used, but the reply is lost
    TapText("鍵を使う");
    ASSERT_TRUE(Sees("会いにいけるように"));
    // Fetches the user again, so that the next check doesn't rest on old data in the client.
    Result(CommonWebRequest::RefreshUser());
    EXPECT_EQ(MyRoom().charaId, kRen) << "an unlocked character isn't invited automatically";
    TapText("閉じる");
    ASSERT_TRUE(Sees("カレに会いに行く"));
    TapText("澪");
    TapText("この部屋に呼ぶ");
    ASSERT_TRUE(Sees("澪に変更しますか？"));
    TapText("決定");
    ASSERT_TRUE(WaitUntil([] { return MyRoom().charaId == kMio; }));
    EXPECT_EQ(CountCalls(CairnConfig::API_MYROOM_CHARA_RELEASE), 1);
}

TEST_F(CharactersTest, ACharacterCanBeUnlockedWithPointsInsteadOfAKey) {
    SetKeys(0);
    Open();
    TapText("澪");
    TapText("鍵を使う");
    ASSERT_TRUE(Sees("お部屋の鍵 を持っていません"));
    TapText("交換する");
    ASSERT_TRUE(Sees("ポイントと"));
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    TapText("閉じる");
    ASSERT_TRUE(Sees("カレに会いに行く"));
    TapText("澪");
    TapText("この部屋に呼ぶ");
    EXPECT_TRUE(Sees("澪に変更しますか？"));
}

TEST_F(CharactersTest, FieldsMissingInAReplyKeepTheirLastValues) {
    Open();
    CommonPopupManager::ClosePopup();
    // The next request succeeds but brings no fields, so the characters tapped below have to come
    // from the first Open.
    server_->SetFault(CairnConfig::API_MYROOM_CHARA_LIST, 200, Sample::Wire::Success({}));
    Open();
    TapText("澪");
    TapText("鍵を使う");
    ASSERT_TRUE(Sees("会いにいけるように"));
    TapText("閉じる");
    TapText("航");
    TapText("はい");  // confirms the notice that his stories aren't available yet
    TapText("鍵を使う");
    ASSERT_TRUE(Sees("お部屋の鍵 を持っていません")) << "the reader has used the last key";
    TapText("交換する");
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    TapText("閉じる");
    // Both ways of unlocking, by key and by points, must lead to the same question.
    for (const char* name : {"澪", "航"}) {
        TapText(name);
        TapText("この部屋に呼ぶ");
        ASSERT_TRUE(Sees(fmt::format("{}に変更しますか？", name)));
        CommonPopupManager::ClosePopup();
        Wait(1);
    }
}

TEST_F(CharactersTest, CanBeSortedEvenIfMissingInTheCatalogue) {
    Open();
    // Empties both tables while the popup is open, so sorting finds no catalogue entry for a
    // character.
    Catalogue::Load({{"m_title", Json::Array()}, {"m_chara", Json::Array()}});
    auto& order = *Popup("MyRoomCharaListPopup")->First<PullDown>();
    order.Select(order.Items().back());
    order.changed.Fire();
    EXPECT_TRUE(Sees("澪"));
}

}  // namespace
