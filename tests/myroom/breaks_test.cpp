/*
 * Plays the candy popup through from the reader's side: a test sets up a break, points or
 * affection, opens the popup and checks its texts and the room's state. Where a break is needed,
 * BeginBreak comes before Open. Remaining times are compared with some slack, since seconds pass
 * while popups open.
 */
#include <gmock/gmock.h>

#include "myroom/breaks/break_notice.h"
#include "platform/scene/clock.h"
#include "platform/ui/controls/input_field.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "tests/myroom/room_popup.h"
#include "tests/support/recorded_notifications.h"
#include "tests/support/watched_videos.h"

using namespace testing;

namespace {

constexpr int kEndOfBreak = 6;  // number of this notification in the reader's settings

// After a number of touches, the character takes a break. A candy ends it, and a video shortens it.
class CharacterBreaksTest : public RoomPopup {
protected:
    void Open() {
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COFFEE);
        ASSERT_TRUE(Sees("キャンディー"));
        Wait(1);
    }
};

TEST_F(CharacterBreaksTest, ACandyEndsTheBreakAndCancelsItsNotification) {
    std::map<int, int> delays;
    SetService<Notifications>(std::make_unique<RecordedNotifications>(delays));
    // False means not ignored: the reader wants this notification, so Schedule may plan it.
    server_->ChangeUser(user_,
                        [](Sample::User& user) { Sample::SetPushIgnored(user, kEndOfBreak, 0, false); });
    BeginBreak(std::chrono::minutes(30));
    BreakNotice::Schedule();
    // 30 minutes are 1800 seconds. The lower bound leaves room for the time that has passed since
    // the break began.
    EXPECT_THAT(delays, ElementsAre(Pair(1000 + kRen, AllOf(Gt(1700), Le(1800)))));
    Open();
    TapText("使う");
    ASSERT_TRUE(Sees("休憩時間を短縮しました"));
    EXPECT_FALSE(MyRoom().IsOnBreak());
    EXPECT_TRUE(delays.empty());
    TapText("はい");
    EXPECT_TRUE(WaitUntilClosed("MyRoomCoffeePopup"));
}

TEST_F(CharacterBreaksTest, TwoVideosADayCanShortenBreaks) {
    WatchedVideos::Offer();
    BeginBreak(std::chrono::minutes(40));
    // A use goes through without its reply; the time left at the end shows that it still counts
    // just once.
    server_->LoseReply(CairnConfig::API_MYROOM_COOFEE_USE);
    for (const char* left : {"[b]1[/b]", "また明日♪"}) {
        Open();
        TapText("動画で休憩時間を短縮");
        ASSERT_TRUE(Sees("短縮されました！"));
        TapText("はい");
        ASSERT_TRUE(WaitUntilClosed("MyRoomCoffeePopup"));
        Open();
        EXPECT_TRUE(Sees(left));
        TapIn("MyRoomCoffeePopup", "CloseButton");
        ASSERT_TRUE(WaitUntilClosed("MyRoomCoffeePopup"));
    }
    // Two videos take 30 of the 40 minutes off, which is 15 for each if they count alike.
    EXPECT_THAT(MyRoom().BreakLeft(), AllOf(Gt(std::chrono::minutes(9)), Le(std::chrono::minutes(10))));
}

TEST_F(CharacterBreaksTest, TheCandyPopupSaysThatTheBreakIsOver) {
    BeginBreak(std::chrono::minutes(30));
    Open();
    // Without the last digit, the text matches from 00:29:59 down to 00:29:50.
    EXPECT_TRUE(Sees("00:29:5"));
    Clock::Skip(30 * 60);
    EXPECT_TRUE(Sees("休憩時間中ではありません"));
    EXPECT_FALSE(Popup("MyRoomCoffeePopup")->Child("Panel/UseButton")->Get<Button>()->IsEnabled());
}

// At the highest level there are no breaks, because touches no longer count.
TEST_F(CharacterBreaksTest, AtTheHighestLevelNoCandiesAreSold) {
    SetBond({.score = 10'000});
    Open();
    EXPECT_TRUE(Sees("---"));
}

TEST_F(CharacterBreaksTest, SeveralCandiesCanBeBoughtAtOnce) {
    Open();
    EXPECT_TRUE(Sees("休憩時間中ではありません"));
    TapText("30pt で交換");
    ASSERT_TRUE(Sees("いくつ交換しますか？"));
    Wait(1);
    Popup("MyRoomCoffeeExchangePopup")->First<InputField>()->SetText("3");
    // Three candies at 30pt cost 90, so 1160 left means that the reader had 1250.
    EXPECT_TRUE(Sees("1160pt")) << "the popup shows the points left after the exchange";
    TapText("交換する");
    ASSERT_TRUE(Sees("キャンディー 3個"));
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    TapText("閉じる");
    ASSERT_TRUE(Sees("キャンディー"));
    Wait(1);
    EXPECT_TRUE(Sees("5"));
}

}  // namespace
