/*
 * Checks the wheel that gives points for a watched video. The server chooses the prize as soon as
 * the video is over, so the reader's real balance grows while the wheel still turns, and the
 * visible one follows when it stops. The tests stop the wheel, leave the screen or lose the reply
 * in between, and expect the 10 points once, from 1250 to 1260. The others check wheels with
 * unusual prizes.
 */
#include "gacha/roulette/roulette_popup.h"
#include "interfaces/gacha.h"
#include "platform/ui/on_screen.h"
#include "sample/server/http/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "tests/gacha/gacha_run.h"
#include "tests/support/watched_videos.h"

namespace {

class RouletteTest : public GachaRun {
protected:
    // Hides the inherited Tap() and looks for the button inside the popup. It first waits until
    // the button can be reached, since a tap during an animation would be lost. A failed assertion
    // ends only this function, not the test that calls it.
    static void Tap(std::string_view button) {
        const Object& shown = *Popup("RoulettePopup")->Child(button);
        ASSERT_TRUE(WaitUntil([&] { return OnScreen::FindTapArea(shown) != nullptr; }))
            << "the button can't be tapped yet";
        GachaRun::Tap(shown);
    }
};

TEST_F(RouletteTest, GivesThePrizeThatTheServerHasChosen) {
    Open(kRunning);
    WatchedVideos::Offer();
    Gacha::ShowRoulette();
    ASSERT_TRUE(Sees("あと3回"));
    Tap("ButtonViewing");
    ASSERT_TRUE(Sees("ストップを押してね"));
    // The result has been requested before the wheel is stopped, so the balance below is checked
    // while the prize is already decided but still hidden.
    ASSERT_TRUE(WaitUntil([this] { return !server_->Calls(CairnConfig::API_GET_ROULETTE_RESULT).empty(); }));
    Wait(1);
    EXPECT_EQ(HiddenGain::VisibleBalance().points, 1250)
        << "the balance grows only after the wheel has stopped";
    Tap("ButtonStop");
    ASSERT_TRUE(Sees("自動的に追加されます", 90));
    Wait(2);
    EXPECT_EQ(Object::Find("PointCounter")->Child("Number")->Get<Label>()->Text(), "1260");
    EXPECT_EQ(User().TotalPoint(), 1260);
    // Refuses the reload that follows the result, to see that the old wheel stays usable with its
    // count lowered to 2.
    server_->Refuse(CairnConfig::API_GET_ROULETTE, 500, "いまは回せません。");
    Tap("ResultContainer/ResultButton");
    ASSERT_TRUE(Sees("いまは回せません。"));
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(Sees("あと2回")) << "the wheel stays if it can't be reloaded";
}

TEST_F(RouletteTest, LeavingTheScreenWhileTheWheelTurnsKeepsThePrize) {
    Open(kRunning);
    WatchedVideos::Offer();
    Gacha::ShowRoulette();
    ASSERT_TRUE(Sees("あと3回"));
    Tap("ButtonViewing");
    ASSERT_TRUE(WaitUntil([this] { return !server_->Calls(CairnConfig::API_GET_ROULETTE_RESULT).empty(); }));
    Wait(1);
    // The points already belong to the reader, although the wheel hasn't been stopped.
    EXPECT_EQ(User().TotalPoint(), 1260);
    Open(kPast);
    // Leaving the screen must also end the hiding of the prize, or the counter would stay at 1250.
    EXPECT_EQ(HiddenGain::VisibleBalance().points, 1260);
}

TEST_F(RouletteTest, ThePrizeIsGivenOnceEvenIfTheReplyIsLost) {
    Open(kRunning);
    WatchedVideos::Offer();
    Gacha::ShowRoulette();
    ASSERT_TRUE(Sees("あと3回"));
    // The server has given the prize, but the app doesn't get to know it from this reply. A second
    // prize would raise the balance to 1270.
    server_->LoseReply(CairnConfig::API_GET_ROULETTE_RESULT);
    Tap("ButtonViewing");
    ASSERT_TRUE(Sees("10ポイントは"));
    EXPECT_EQ(User().TotalPoint(), 1260);
    TapText(Message::Yes);
    EXPECT_TRUE(Sees("あと2回"));
}

// Otherwise, the wheel would stop at a wrong prize.
TEST_F(RouletteTest, AWheelWithAMissingPrizeIsNotShown) {
    // The only prize in the list is an empty object, without a number or a name.
    server_->SetFault(CairnConfig::API_GET_ROULETTE, 200,
                      Sample::Wire::Success({{"item_list", Json::Array{Json::Object()}}}));
    Open(kRunning);
    Gacha::ShowRoulette();
    EXPECT_TRUE(Sees("TOPに戻ります"));
}

TEST_F(RouletteTest, AWheelWithEightPrizesHasItsOwnPicture) {
    Json::Array items;
    for (int number = 1; number <= 8; ++number)
        items.push_back({{"m_roulette_item_id", number},
                         {"name", fmt::format("{}0pt", number)},
                         {"sort_number", number},
                         {"bonus_type", 1 + number % 2},
                         {"bonus_rank", number}});
    server_->SetFault(CairnConfig::API_GET_ROULETTE, 200, Sample::Wire::Success({{"item_list", items}}));
    Open(kRunning);
    Gacha::ShowRoulette();
    ASSERT_TRUE(Sees("80pt"));
    Wait(1);
    const Object& board = *Object::Find("RouletteBoard");
    EXPECT_EQ(board.Child("Wheel")->Get<Sprite>()->PictureName(), "Gacha/wheel_eight");
    std::vector<std::string> pictures;
    for (const Object* prize : board.Child("Prizes")->Children())
        pictures.push_back(prize->Child("Picture")->Get<Sprite>()->PictureName());
    // Four are enough, as the fourth is the first whose rank exceeds the highest picture. Prize 1
    // has type 1 + 1 % 2 = 2 and rank 1, so prize_2_1; prize 4 has type 1 and rank 4, which falls
    // back to prize_1_3.
    pictures.resize(4);
    EXPECT_EQ(pictures, (std::vector<std::string>{"Gacha/prize_2_1", "Gacha/prize_1_2", "Gacha/prize_2_3",
                                                  "Gacha/prize_1_3"}))
        << "the rank selects the picture; higher ranks have that of the highest";
}

}  // namespace
