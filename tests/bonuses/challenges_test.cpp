/*
 * Drives the challenge popup as a reader would, against the sample server: it opens the list,
 * answers a question, collects the present and follows a challenge to other popups. The fixture's
 * helpers find the rows through the popup that is open at the moment. Where a test needs a special
 * reply or a lost one, it arranges this before the step that sends the request. Results are then
 * read from the screen, from the server's record of calls or from the reader's balance.
 */
#include <gmock/gmock.h>

#include "bonuses/challenges/popup/challenge_popup.h"
#include "bonuses/gifts/box/gift_dao.h"
#include "interfaces/bonuses.h"
#include "sample/server/http/wire.h"
#include "shell/header/home_notices.h"
#include "state/master/function_dao.h"
#include "tests/support/story_run.h"

using testing::SizeIs;

namespace {

class ChallengesTest : public StoryRun {
protected:
    // Opens the popup, and waits until the tabs can be tapped.
    void Open(const char* row) {
        ChallengePopup::Show();
        ASSERT_TRUE(Sees(row));
        Wait(1);
    }
    // Also returns 0 if the list has no rows yet, so wait for a row before trusting a 0.
    static int NewBands() {
        int count = 0;
        for (const Object* row : Rows("Normal")) count += row->Child("NewBand")->IsShown() ? 1 : 0;
        return count;
    }
    // Needs an open popup, since Current() is dereferenced. The pointers belong to that popup's
    // rows, so ask again after it has been replaced.
    static std::vector<Object*> Rows(const char* tab) {
        const Object& popup = ChallengePopup::Current()->Host();
        return popup.Child("Menu/ScrollPanel")->Child(tab)->Child("Rows")->Children();
    }
    static void Answer(const char* button) {
        ASSERT_TRUE(Sees("今夜の月を見ましたか"));
        TapText(button);
    }
    // Mixes numbers, numbers as text, null and empty strings, all of which the app has to accept.
    // With max_clear_count 0 the challenge has no target. The argument becomes transition_info,
    // which says where a tap leads, and may be null.
    static Json::Object CountStars(const Json::Value& leads) {
        return {{"m_challenge_id", 1},     {"challenge_name", "星を数える"},
                {"challenge_details", ""}, {"add_point", "5"},
                {"add_heart", nullptr},    {"image_file_name", ""},
                {"label_message", ""},     {"start_date", ""},
                {"limit_time", ""},        {"max_clear_count", 0},
                {"now_clear_count", 0},    {"transition_info", leads}};
    }
    // Call this before Open, which loads the list. The count is sent as the text "3" and has to
    // arrive in the app as a number.
    void ListOnly(const Json::Array& challenges) {
        server_->SetFault(
            CairnConfig::API_GET_CHALLENGE_LIST, 200,
            Sample::Wire::Success({{"challenge_list", challenges}, {"clear_challenge_count", "3"}}));
    }
    std::size_t ListsAsked() { return CountCalls(CairnConfig::API_GET_CHALLENGE_LIST); }
};

TEST_F(ChallengesTest, NewChallengesAreMarkedOnlyOnTheFirstVisit) {
    Open("はじめての一話");
    // Waits for the first row's icon to get its picture, so the bands aren't counted while the
    // rows are still loading.
    WaitUntil([] { return Rows("Normal").front()->Child("Icon")->Get<Texture>()->GetPicture() != nullptr; });
    Wait(1);
    EXPECT_EQ(NewBands(), 4);
    Tap({240, 780});  // outside the popup
    Wait(2);
    ASSERT_FALSE(ChallengePopup::Current());
    Open("はじめての一話");
    EXPECT_EQ(NewBands(), 0);
}

TEST_F(ChallengesTest, TimeLimitedChallengesComeFirstWithTheirRemainingTime) {
    // From 20:00 on the 23rd to midnight before the 27th it is 3 days and 4 hours. The hours are
    // dropped, so the row says 3 days.
    server_->SetNow(*Dates::Parse("2026-12-23 20:00:00"));
    homeNotices->ChallengeEndDate = "2026-12-27 00:00:00";
    Open("冬の夜ふかし");
    EXPECT_TRUE(Sees("あと 3日"));
    EXPECT_TRUE(Sees("0/5"));
    EXPECT_FALSE(ChallengePopup::Current()->Host().Child("Menu/Tabs/ClearTab")->Get<Button>()->IsEnabled())
        << "no challenge is cleared yet";
}

TEST_F(ChallengesTest, AClearedChallengeGivesItsPresentOnlyOnce) {
    Open("月を見ましたか");
    TapText("月を見ましたか");
    Answer("はい");
    ASSERT_TRUE(Sees("ご褒美を受け取ってね"));
    TapText("閉じる");
    // The popup is closed and opened again after the answer. Current() must be checked first,
    // because Rows would dereference null in between. Three rows are left once the cleared
    // challenge has moved to the other tab.
    ASSERT_TRUE(WaitUntil([] { return ChallengePopup::Current() && Rows("Normal").size() == 3; }));
    Wait(1);
    TapText("達成済み");
    ASSERT_TRUE(Sees("達成した数:1"));
    Wait(1);

    const auto box = Result(GiftDao::Using());
    ASSERT_THAT(box->giftBoxPopupList, SizeIs(1));
    const std::vector<int> ids{box->giftBoxPopupList.front().uStockId};
    // The server hands over the present, but its reply never arrives, so the app has to find out
    // by itself what it received.
    server_->LoseReply(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE);
    const auto received = Result(GiftDao::Using(ids));
    EXPECT_EQ(received->giftsAcquiredStatus, GiftDao::ReturnStatus::ACQUIRED_SUCCESS);
    EXPECT_EQ(received->acquiredHeartsCount, 1) << "the present counts even though the reply was lost";
    EXPECT_THAT(received->giftBoxPopupList, SizeIs(0));
    // Asks for the same present again. If it were given twice, the balance below would be 40.
    Result(GiftDao::Using(ids));
    EXPECT_EQ(User().Heart(), 39);
}

TEST_F(ChallengesTest, AThankYouIsShownOnlyIfTheServerClearsTheChallenge) {
    Open("月を見ましたか");
    // The reply is a success, but says nothing about a cleared challenge, so the app must not
    // thank the reader.
    server_->SetFault(CairnConfig::API_CHECK_CHALLENGE, 200, Sample::Wire::Success({}));
    // Counted before the tap, so that the list loaded after the answer is sure to raise the
    // number.
    const std::size_t before = ListsAsked();
    TapText("月を見ましたか");
    Answer("はい");
    EXPECT_TRUE(WaitUntil([&] { return ListsAsked() > before; })) << "a new popup shows the current state";
    EXPECT_FALSE(Popup("ChallengeThanksPopup"));
}

TEST_F(ChallengesTest, ClearingAChallengeShowsAThankYouEvenIfTheReplyIsLost) {
    Open("月を見ましたか");
    server_->LoseReply(CairnConfig::API_CHECK_CHALLENGE);
    TapText("月を見ましたか");
    Answer("はい");
    EXPECT_TRUE(Sees("ご褒美を受け取ってね"));
}

TEST_F(ChallengesTest, AChallengeCanOpenTheDailyCharacterBeforeTheHomeScreenLoads) {
    Open("今日の扉を開ける");
    TapText("今日の扉を開ける");
    EXPECT_TRUE(WaitUntil([] { return Popup("DailyFreePopup") != nullptr; }));
}

TEST_F(ChallengesTest, InvalidChallengesAreSkipped) {
    // The first challenge has nothing but an ID and is dropped with one warning. The second is
    // complete enough to be shown, although it leads nowhere and has no target, hence "0/0".
    ListOnly({Json::Object{{"m_challenge_id", 2}}, CountStars(nullptr)});
    Open("星を数える");
    EXPECT_THAT(Rows("Normal"), SizeIs(1));
    EXPECT_TRUE(Sees("0/0"));
    EXPECT_FALSE(Rows("Normal").front()->Child("Frame")->IsShown())
        << "a challenge without a target has no frame";
    EXPECT_EQ(challenges->clearChallengeCount, 3);
    EXPECT_THAT(TakeWarnings(), SizeIs(1));
}

TEST_F(ChallengesTest, TheTutorialHighlightsTheFirstChallenge) {
    MFunctionLDto tutorial;
    tutorial.functionLId = FunctionDao::FUNCTION_L_CHALLENGE_TUTORIAL;
    tutorial.enableFlag = true;
    FunctionDao::Singleton().SetFunctionLData({tutorial});
    // The tutorial counts as seen while it is in this list. Together with the function enabled
    // above, removing it lets the tutorial appear.
    std::erase_if(EditUser().tutorialList,
                  [](const UTutorialDto& seen) { return seen.tutorialId == MissionFirstTime; });
    // The IDs are 0 because this challenge leads to a page and not to a story. The tap at the end
    // opens that page.
    ListOnly({CountStars({{"transition_type", static_cast<int>(TransitionInfoDto::Type::BeginnerSaleP2P)},
                          {"m_gstory_id", 0},
                          {"m_title_id", 0},
                          {"m_chara_id", 0},
                          {"explain_text", "/webview/challenge_help.php"}})});
    Open("初心者チャレンジ");
    const Object& menu = *ChallengePopup::Current()->Host().Child("Menu");
    EXPECT_TRUE(menu.Child("RewardButton")->IsShown()) << "this button moves the list down";
    // The highlighted row is a separate object above the list, so it has to follow when the reward
    // button moves the real row down. Equal places mean that a tap there looks like a tap on the
    // challenge.
    const Vec2 place = PlaceOf(*menu.Child("Tutorial/Row"));
    EXPECT_EQ(place, PlaceOf(*Rows("Normal").front()));
    Tap(place);
    EXPECT_TRUE(WaitUntil([] { return Popup("WebViewPopup") != nullptr; }));
}

TEST_F(ChallengesTest, AfterAStoryEachClearedChallengeIsShownOnce) {
    ReadChapter(kScenario);
    const Ref<Component> screen = Object::FindFirst<UIRoot>();
    // The task ends after the last popup has been closed, so its handle tells when the list of
    // cleared challenges can be checked.
    const TaskHandle popups = screen->Start(ChallengeClearManager::ShowPopup());
    ASSERT_TRUE(Sees("はじめての一話"));
    EXPECT_TRUE(Sees("50ポイント"));
    Tap("ChallengeClearPopup(Clone)");
    EXPECT_TRUE(WaitUntil([&] { return !popups.IsRunning(); }));
    EXPECT_THAT(ChallengeClearDao::DtoList(), SizeIs(0)) << "each cleared challenge is shown only once";
}

}  // namespace
