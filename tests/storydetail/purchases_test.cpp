// Tests purchases of stories and chapters with the sample server, which deducts the points.

#include <gmock/gmock.h>

#include "bonuses/login/present_card.h"
#include "core/storage/session_data.h"
#include "home/seemore/see_more.h"
#include "interfaces/account.h"
#include "interfaces/home.h"
#include "interfaces/shop.h"
#include "interfaces/story_end.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/at_start.h"
#include "platform/scene/clock.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/http/wire.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/shop_orders.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/web/web_view_popup.h"
#include "state/master/master_dao.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"
#include "storydetail/offers.h"
#include "tests/home/home_block.h"
#include "tests/support/started_screen.h"

namespace {

constexpr int kPoints = 1250;  // a new reader's points

// Runs the started app against the sample server, which keeps its own points, purchases and clock
// for the reader. Time passes separately on the two sides: LetServerPass moves the server's clock,
// while Clock and Wait move the app's. A test about waiting or sales usually has to move both.
class StoryPurchaseTest : public StartedScreen {
protected:
    StoryPurchaseTest() {
        AtStart::Run();
        ChangeReader([](Sample::User& user) {
            Sample::StatePart(user, "coupons") = {{"504", 0}};  // no coupon for a free hour
        });
    }

    // Set before the constructor's body runs, and used whenever a test changes the reader on the
    // server.
    const std::string user_ = ReaderId();
    // Scenario 203011 is the first chapter of kOverTime. Reading it starts the wait of about two
    // minutes for the second chapter, scenario 203012 with chapter id 3012.
    void ReadFirstChapterOverTime() { EXPECT_TRUE(ReadChapter(203011)); }
    void AskForTheSecondChapter() {  // asks before its waiting time is over
        ReadFirstChapterOverTime();
        StoryDetail::Show(kOverTime);
        ASSERT_TRUE(Sees("あと00:01"));
        TapText("第2話\n(20pt)");
        ASSERT_TRUE(Sees("20ポイント"));
    }
    // The value replaces the earlier one and isn't added to it: 60 followed by 121 puts the server
    // 121 seconds ahead, not 181.
    void LetServerPass(int seconds) {  // sets how far the server's clock is ahead of the real time
        server_->ChangeUser(user_,
                            [&](Sample::User& user) { SetClockAhead(user, std::chrono::seconds(seconds)); });
    }
    // Expects an open confirmation for the second chapter and follows it until the wait ends. The
    // app's time passes in three steps, 50 + 15 + 60 = 125 seconds. After the first 65 less than a
    // minute is left, so the countdown starts with "00:00:", and after all 125 the two minutes are
    // over.
    void ReadWhenTheTimeHasCome() {
        ASSERT_TRUE(Sees("20ポイント"));
        Clock::Skip(50);  // as if the app were in the background
        Wait(15);
        EXPECT_TRUE(Sees("00:00:", 0));
        // The server has to agree that the time has come, or it would still refuse the free
        // chapter. It is set to the same 125 seconds that the app will have counted.
        LetServerPass(125);
        Wait(60);
        // The open confirmation has to change by itself from a price to a free chapter, so the
        // same button "はい" no longer spends points.
        EXPECT_FALSE(Sees("20ポイント", 0));
        TapText("はい");
        EXPECT_TRUE(
            WaitUntil([] { return SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId == 203012; }));
        EXPECT_TRUE(server_->Calls(CairnConfig::API_TIME_RELASE_REQUEST).empty()) << "the chapter is free";
    }
    // Counts the payment requests that were sent, including those whose reply was lost, so it
    // shows whether the app tried to pay twice.
    std::size_t Paid() const { return CountCalls(CairnConfig::API_POST_EXCHANGE_ITEM); }
};

TEST_F(StoryPurchaseTest, ABoughtStoryUnlocksItsChapters) {
    StoryDetail::Show(kSoldWhole);
    ASSERT_TRUE(Sees("350pt"));
    Tap("MainButton");
    ASSERT_TRUE(Sees("ポイントと「第一幕 雪の契約」を交換しますか？"));
    TapText("はい");
    // 1250 points less the price of 350.
    ASSERT_TRUE(Sees("現在のポイント:900pt"));
    TapText("閉じる");
    EXPECT_TRUE(Sees("購入済")) << "the chapters are unlocked";
    // The app's own data must know about the purchase as well, not just the texts on the screen.
    EXPECT_TRUE(User().isGstoryPurchase(kSoldWhole));
}

TEST_F(StoryPurchaseTest, AStoryBoughtFromAListCanBeReadImmediately) {
    // Opens a list with this one story, so each text below can belong to no other story.
    SeeMore::ShowSeeMorePopup(E_HomeLayoutType::storyLayoutType, 120, Entries({kSoldWhole}), 0, "");
    TapText("150pt OFF!");
    TapText("はい");
    TapText("閉じる");
    TapText("読む");
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).gstoryId, kSoldWhole);
    EXPECT_EQ(Scenes::Active(), "SceneConnectScene");
}

TEST_F(StoryPurchaseTest, APriceUpdateAfterASaleKeepsTheScrollPosition) {
    server_->Set("sale", 1);
    Finish(Home::Reload());  // loads the time when the sale ends
    StoryDetail::Show(kSoldWhole);
    ASSERT_TRUE(Sees("150pt OFF!"));
    Wait(1);
    auto& list = *Popup("StoryDetailPopup")->Child("Sheet/ScrollPanel")->Get<ScrollView>();
    list.MoveTo(30);
    // The server moves first. When the app's countdown then ends and the popup reloads, the server
    // already answers with the price after the sale.
    LetServerPass(3 * 3600);
    Clock::Advance(3 * 3600);
    EXPECT_TRUE(Sees("500pt で購入"));
    EXPECT_EQ(list.Offset(), 30);
    // Leaves time for a second reload, which would raise the count below to 3.
    Wait(3);
    EXPECT_EQ(CountCalls(CairnConfig::API_STORY_DETAIL), 2u) << "reloaded once";
}

// While the confirmation is open, the story's popup behind it isn't reloaded.
TEST_F(StoryPurchaseTest, AConfirmationKeepsItsPriceWhenTheSaleEnds) {
    server_->Set("sale", 1);
    Finish(Home::Reload());
    StoryDetail::Show(kSoldWhole);
    ASSERT_TRUE(Sees("150pt OFF!"));
    Tap("MainButton");
    ASSERT_TRUE(Sees("350pt"));
    // Remembered before the sale ends. The reader agreed to 350 points, so that amount must be
    // both announced and deducted.
    const int points = User().TotalPoint();
    EXPECT_TRUE(Sees(std::to_string(points - 350))) << "the points that would be left";
    LetServerPass(3 * 3600);
    Clock::Advance(3 * 3600);
    Wait(3);
    // Still the one call from opening the popup. A reload behind the confirmation could change the
    // price that it was opened with.
    EXPECT_EQ(CountCalls(CairnConfig::API_STORY_DETAIL), 1u);
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    EXPECT_EQ(User().TotalPoint(), points - 350);
}

TEST_F(StoryPurchaseTest, ALostReplyDoesNotChargeForAChapterTwice) {
    // The server carries out this payment but its reply gets lost. The app has to find out that
    // the chapter was paid for, and not send the payment again.
    server_->LoseReply(CairnConfig::API_POST_EXCHANGE_ITEM);
    StoryDetail::Show(kByChapter);
    ASSERT_TRUE(Sees("30pt"));
    TapText("第2話\n(30pt)");
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    EXPECT_EQ(Paid(), 1u);
    // 1250 - 30 = 1220. A second charge would leave 1190.
    EXPECT_EQ(User().TotalPoint(), kPoints - 30);
}

// The reader agreed to 350 points, but after the sale the story costs 500.
TEST_F(StoryPurchaseTest, RetryingAPurchaseAsksAgainIfTheSaleHasEnded) {
    server_->Set("sale", 1);
    StoryDetail::ShowStoryExchange(kSoldWhole);
    ASSERT_TRUE(Sees("350pt"));
    // Unlike LoseReply, this loses the request itself, so the server deducts nothing and a retry
    // is needed. It is set after the price has appeared, so the reader has already seen 350.
    server_->LoseCall(CairnConfig::API_POST_EXCHANGE_ITEM);
    TapText("はい");
    ASSERT_TRUE(Sees("リトライ"));
    LetServerPass(3 * 3600);
    TapText("リトライ");
    ASSERT_TRUE(Sees("500pt"));
    // Nothing may be paid by the retry alone, as the price has risen to 500. The points change
    // after the reader agrees a second time, from 1250 to 750.
    EXPECT_EQ(User().TotalPoint(), kPoints);
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    EXPECT_EQ(User().TotalPoint(), kPoints - 500);
}

TEST_F(StoryPurchaseTest, MembersCanGetAStoryWithTheirPlanInsteadOfPoints) {
    JoinPlan();
    StoryDetail::ShowStoryExchange(kSoldWhole);
    ASSERT_TRUE(Sees("ストーリーを入手しますか？"));
    Tap("TicketButton");
    ASSERT_TRUE(Sees("残り:2ストーリー"));
    TapText("入手する");
    ASSERT_TRUE(Sees("ストーリーを交換しました\n残り:1ストーリー"));
    TapText("はい");
    EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }))
        << "the popups close after the purchase";
    EXPECT_TRUE(User().isGstoryPurchase(kSoldWhole));
    // The plan's ticket paid for the story, which the number of remaining stories showed by
    // falling from 2 to 1. The points are untouched.
    EXPECT_EQ(User().TotalPoint(), kPoints);
}

// The bookshelf is open behind the popup, and must be reloaded.
TEST_F(StoryPurchaseTest, TheBookshelfReloadsEvenIfTheStoryWasAcquiredOnAnotherPhone) {
    JoinPlan();
    Scenes::Load("BookshelfScene");
    ASSERT_TRUE(Arrives(SceneName::BookshelfScene));
    Wait(1);
    StoryDetail::ShowStoryExchange(kSoldWhole);
    ASSERT_TRUE(Sees("ストーリーを入手しますか？"));
    Tap("TicketButton");
    ASSERT_TRUE(Sees("入手する"));
    Wait(1);
    // Makes the story owned on the server after the confirmation has loaded, so the app still
    // offers it. The server then has nothing to add, but the purchase must end like a normal one.
    server_->ChangeUser(user_,
                        [](Sample::User& user) { Sample::SetOwned(user, Sample::Goods::Story, kSoldWhole); });
    // Opening the bookshelf has already made calls, so the test looks for an increase and not for
    // a fixed number.
    const std::size_t before = CountCalls(CairnConfig::API_GET_BOOKSHELF);
    TapText("入手する");
    ASSERT_TRUE(Sees("ストーリーを交換しました"));
    EXPECT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_GET_BOOKSHELF) > before; }));
}

// The second argument of ReadChapter allows the payment for the next chapter. Both passes must
// give the same answer and leave 1250 - 20 = 1230 points, so repeating a request whose answer was
// lost costs nothing more.
TEST_F(StoryPurchaseTest, PayingWithoutConfirmationChargesEachChapterOnce) {
    for (const char* attempt : {"the first", "one more, as if its answer were lost"}) {
        const Json::Tree end = ReadChapter(203011, true);
        // Stops if there is no reply, because the fields are read from it below.
        ASSERT_TRUE(end);
        EXPECT_EQ(end->at("play_limit_popup_flag"), 0) << attempt;
        EXPECT_THAT(Json::TextOf(end->at("next_script_id")), testing::StartsWith("303012")) << attempt;
        EXPECT_EQ(User().TotalPoint(), kPoints - 20) << attempt;
    }
}

TEST_F(StoryPurchaseTest, ThePointShopIsOfferedIfTheReaderHasTooFewPoints) {
    // One point less than the price of 350, the highest balance that isn't enough.
    EditUser().freePoint = 349;
    StoryDetail::ShowStoryExchange(kSoldWhole);
    ASSERT_TRUE(Sees("ポイントが不足しています"));
    Wait(1);
    EXPECT_TRUE(Sees("ポイント購入"));
    EXPECT_EQ(Paid(), 0u);
}

// The reader already has a monthly plan, so at first only the button that sells points is enabled.
TEST_F(StoryPurchaseTest, PointsBoughtInTheShopCanPayForTheStory) {
    // Writes a plan and a balance into the server's data. The app learns of the new points when it
    // next loads them, as after a visit to the shop.
    const auto setPoints = [this](int points) {
        ChangeReader([points](Sample::User& user) {
            Sample::AddOrder(user,
                             {.id = "1", .productId = "pirou.plan.low", .price = 1100, .time = Dates::Now()});
            Sample::SetBalance(user, Sample::Currency::Point, {points, 0});
        });
    };
    setPoints(100);
    StoryDetail::ShowStoryExchange(kSoldWhole);
    ASSERT_TRUE(Sees("入会済み"));
    TapText("ポイント購入");
    // 1000 points cover the price of 350, where 100 didn't. They are added while the shop opens,
    // as if they had been bought there, and closing the shop has to lead back to a confirmation
    // that can be paid.
    setPoints(1000);
    ASSERT_TRUE(WaitUntil([] { return Popup("ShopPopup") != nullptr; }));
    CommonPopupManager::ClosePopup();
    ASSERT_TRUE(Sees("を交換しますか？"));
    TapText("はい");
    EXPECT_TRUE(Sees("交換が完了しました"));
}

TEST_F(StoryPurchaseTest, AChapterCostsNothingAfterAPlanWasJoinedInTheShop) {
    // Without points the purchase can't be confirmed, so the popup offers the way to the shop.
    SetReaderBalance(Sample::Currency::Point, 0);
    StoryDetail::Show(kByChapter);
    TapText("第2話\n(30pt)");
    TapText("ポイント購入");
    // Counted before the plan is joined. The check at the end allows exactly one reload, even
    // though both the shop and the purchase close above the story's popup.
    const std::size_t calls = CountCalls(CairnConfig::API_STORY_DETAIL);
    JoinPlanInShop("pirou.plan.low");
    EXPECT_TRUE(Sees("第2話\n(無料)"));
    EXPECT_EQ(CountCalls(CairnConfig::API_STORY_DETAIL), calls + 1);
}

TEST_F(StoryPurchaseTest, AStoryUpdatesWhenAPlanWasJoinedInAPopupAboveIt) {
    StoryDetail::Show(kByChapter);
    ASSERT_TRUE(Sees("第2話\n(30pt)"));
    // Opens the shop directly and not through a purchase, so the story's popup has to notice the
    // new plan on its own.
    Shop::Open(Shop::TAB::SUBSCRIBE);
    JoinPlanInShop("pirou.plan.low");
    EXPECT_TRUE(Sees("第2話\n(無料)"));
}

// The low plan has no tickets for whole stories, so after joining it the reader is still offered
// points. The normal plan has them, and joining it ends the purchase popups.
TEST_F(StoryPurchaseTest, AWholeStoryIsStillSoldForPointsUnlessAPlanHasTicketsForStories) {
    server_->Set("sale", 1);
    SetReaderBalance(Sample::Currency::Point, 0);
    const auto onItsPage = [] {
        StoryDetail::Show(kSoldWhole);
        Tap("MainButton");
    };
    const auto inTheSale = [] {
        StoryDetail::ShowTimeSale();
        TapText("500pt→350ptで購入する");
    };
    // The two lambdas have different types, so they are stored as std::function to share one loop.
    const std::function<void()> waysToBuy[] = {onItsPage, inTheSale};
    for (const auto& buy : waysToBuy) {
        buy();
        TapText("ポイント購入");
        JoinPlanInShop("pirou.plan.low");
        ASSERT_TRUE(Sees("入会済み"));
        TapText("ポイント購入");
        JoinPlanInShop("pirou.plan.normal");
        EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 1; })) << "only the page below is left";
        // Closes the page that is left, so that the second way to buy starts without open popups.
        CommonPopupManager::ClosePopup();
    }
}

// A beginner's ticket unlocks all stories, a bought ticket only the stories of its titles.
TEST_F(StoryPurchaseTest, ATicketUnlocksPaidChaptersUntilItExpires) {
    // Asks the server for the chapter's script directly. The answer shows whether the server
    // permits reading, whatever the app displays.
    const auto mayRead = [](int scenario) {
        const Json::Object fields{
            {"scenario_id", scenario}, {"chapter_id", 0}, {"gstory_id", 0}, {"title_id", 0}};
        return static_cast<bool>(
            Result(CommonWebRequest::AsynchronousAPI(CairnConfig::API_GET_SCRIPT, fields)));
    };
    constexpr int kPaid = 202012, kOfLighthouse = 204012, kWaiting = 203012;
    EXPECT_FALSE(mayRead(kPaid));
    // Gives the reader a bought ticket. Clearing the coupons also removes the entry with which the
    // fixture had used up coupon 504, so that one can be redeemed further down.
    server_->ChangeUser(user_, [](Sample::User& user) {
        Sample::AddOrder(user,
                         {.id = "1", .productId = "pirou.ticket.3", .price = 250, .time = Dates::Now()});
        Sample::StatePart(user, "coupons").clear();
    });
    EXPECT_TRUE(mayRead(kPaid));
    EXPECT_TRUE(mayRead(kOfLighthouse));
    EXPECT_FALSE(mayRead(kWaiting)) << "the ticket isn't for this title";
    // Redeems the beginner's ticket. Scenario 203012, which the bought ticket didn't cover, opens
    // after this.
    EXPECT_TRUE(
        Result(CommonWebRequest::Api(CairnConfig::API_POST_EXCHANGE_ITEM, {{"ticket_m_get_item_id", 504}})));
    EXPECT_TRUE(mayRead(kWaiting));
    EXPECT_EQ(FetchHome()->at("feature").at("m_scenario_choice_story_list"), Json::Array())
        << "the home no longer tells the reader to wait";
    StoryDetail::Show(kOverTime);
    ASSERT_TRUE(Sees("第3話\n(無料)"));
    Wait(1);
    // Four hours end both tickets. The server is checked before the app's clock moves, so the
    // refusals come from the server's own time.
    LetServerPass(4 * 60 * 60);
    EXPECT_FALSE(mayRead(kPaid));
    EXPECT_FALSE(mayRead(kWaiting));
    Clock::Advance(4 * 60 * 60);
    EXPECT_TRUE(Sees("終了しました")) << "shown over the popup that the ticket unlocked";
}

TEST_F(StoryPurchaseTest, ABoughtStoryHasNoWaitingTime) {
    ReadFirstChapterOverTime();
    // The first chapter has started the wait, and the purchase must lift it. The third chapter can
    // be opened although the second hasn't been read.
    server_->ChangeUser(user_,
                        [](Sample::User& user) { Sample::SetOwned(user, Sample::Goods::Story, kOverTime); });
    StoryDetail::Show(kOverTime);
    ASSERT_TRUE(Sees("第2話\n(購入済)"));
    TapText("第3話\n(購入済)");
    EXPECT_TRUE(WaitUntil([] { return SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId == 203013; }));
}

TEST_F(StoryPurchaseTest, TheConfirmationIsFullyVisibleDespiteALongName) {
    const Json::Object item{{"item_name", "高瀬 蓮 本編 第12話 雨の夜、閉店を告げる鐘が鳴っても"},
                            {"exchange_point", 30},
                            {"is_exchange", false}};
    // The server's reply is replaced by one with a very long name, so the item's id doesn't
    // matter.
    server_->SetFault(CairnConfig::API_GET_EXCHANGE_ITEM, 200, Sample::Wire::Success(item));
    StoryDetail::ShowExchange({.id = 1});
    ASSERT_TRUE(Sees("を交換しますか？"));
    EXPECT_FALSE(Object::Find("ExchangeContainer")->Child("MessageLabel")->Get<Label>()->IsTruncated());
}

TEST_F(StoryPurchaseTest, IfAConfirmationFailsToLoadTheReaderCanTryAgain) {
    server_->SetFault(CairnConfig::API_GET_EXCHANGE_ITEM_ID, Sample::Fault::Maintenance);
    StoryDetail::ShowStoryExchange(kSoldWhole);
    ASSERT_TRUE(Sees("メンテナンス中です。"));
    // The server must work again before "OK" is tapped, because the tap repeats the failed
    // request.
    server_->ClearFault(CairnConfig::API_GET_EXCHANGE_ITEM_ID);
    TapText("OK");
    EXPECT_TRUE(Sees("ポイントと「第一幕 雪の契約」")) << "asks again when the server works";
}

TEST_F(StoryPurchaseTest, AChapterCanBeUnlockedEarly) {
    AskForTheSecondChapter();
    Wait(1);
    EXPECT_FALSE(Sees("読み返す事は出来ません", 0)) << "a chapter that was paid for stays open";
    TapText("はい");
    // 1250 - 20 = 1230 points. The server deducts them, so the app's value changes after the reply
    // has arrived.
    EXPECT_TRUE(WaitUntil([] { return User().TotalPoint() == kPoints - 20; }));
}

TEST_F(StoryPurchaseTest, APaidChapterCanBeReadAgainForFree) {
    ReadFirstChapterOverTime();
    // First asks about the early release, then carries it out, so chapter 3012 is bought before
    // its time.
    for (const char* call : {CairnConfig::API_GET_TIME_RELEASE_INFO, CairnConfig::API_TIME_RELASE_REQUEST})
        EXPECT_TRUE(Result(CommonWebRequest::Api(call, {{"chapter_id", 3012}})));
    ReadChapter(203012);
    StoryDetail::Show(kOverTime);
    ASSERT_TRUE(Sees("第3話\n(20pt)"));
    Wait(1);
    // One minute of the third chapter's two has passed when the second chapter is read again.
    LetServerPass(60);
    ReadChapter(203012);
    const Json::Tree third =
        Result(CommonWebRequest::Api(CairnConfig::API_GET_TIME_RELEASE_INFO, {{"chapter_id", 3013}}));
    ASSERT_TRUE(third);
    // About one minute must be left, at most "00:01:00". If the second reading started the wait
    // anew, it would be nearly "00:02:00". The texts can be compared as strings because hours,
    // minutes and seconds have two digits each.
    EXPECT_LT(third->at("release_time").as_string(), "00:01:01")
        << "reading it again doesn't prolong the waiting time";
    LetServerPass(121);
    EXPECT_EQ(ReadChapter(203011)->at("play_limit_popup_flag"), 0) << "the next chapter is already bought";
    TapText("第2話");
    EXPECT_TRUE(WaitUntil([] { return SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId == 203012; }));
}

TEST_F(StoryPurchaseTest, AnEarlyUnlockBecomesFreeWhenTheWaitEnds) {
    AskForTheSecondChapter();
    ReadWhenTheTimeHasCome();
}

TEST_F(StoryPurchaseTest, TheNextChapterBecomesFreeWhenTheWaitEnds) {
    ReadFirstChapterOverTime();
    // Stands in for the end of the first chapter, which would store the next chapter here for the
    // waiting popup to read.
    SessionData::Edit(SessionDataKey::STORY_END).nextChapterId = 3012;
    StoryDetail::ShowWaitForNextChapter();
    // Asks to read on too early, which opens the same confirmation as tapping the chapter in the
    // story's popup. From there the steps are shared.
    TapText("続きを読む");
    ReadWhenTheTimeHasCome();
}

TEST_F(StoryPurchaseTest, TheNextChapterIsOfferedWhenTheWaitEnds) {
    ReadFirstChapterOverTime();
    SessionData::Edit(SessionDataKey::STORY_END).nextChapterId = 3012;
    StoryDetail::ShowWaitForNextChapter();
    ASSERT_TRUE(Sees("続きを読む"));
    LetServerPass(121);
    // Nothing is tapped during the wait, unlike in the test before. After two minutes the waiting
    // popup itself has to turn into an offer to read "第2話".
    Wait(122);
    EXPECT_TRUE(Sees("「第2話」\nを読みますか？"));
    TapText("続きを読む");
    EXPECT_TRUE(WaitUntil([] { return SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId == 203012; }));
}

TEST_F(StoryPurchaseTest, ARefusedUnlockShowsAnError) {
    ReadFirstChapterOverTime();
    // The call succeeds but its result is 0, so the app has to look into the reply and not just at
    // the status.
    const std::string refused = Sample::Wire::Success({{"exchange_result", 0}});
    server_->SetFault(CairnConfig::API_TIME_RELASE_REQUEST, 200, refused);
    StoryDetail::ShowEarlyRelease(kOverTime, {3012});
    TapText("はい");
    EXPECT_TRUE(Sees("予期せぬエラー")) << "not that points are missing";
}

TEST_F(StoryPurchaseTest, AnInvalidReplyCancelsAnEarlyUnlock) {
    // The reply arrives intact, but an array stands where a result is expected. The app must give
    // up the unlock and still call the function passed in, or whoever waits for it would wait
    // forever.
    const std::string unreadable = Sample::Wire::Success({{"check_result", Json::Array()}});
    server_->SetFault(CairnConfig::API_GET_TIME_RELEASE_INFO, 200, unreadable);
    bool isOver = false;
    StoryDetail::ShowEarlyRelease(kOverTime, {3012}, [&] { isOver = true; });
    EXPECT_TRUE(WaitUntil([&] { return isOver; }));
    TakeWarnings();
}

TEST_F(StoryPurchaseTest, BuyingAStoryInTheLandscapeSalePopupStartsIt) {
    using namespace SessionDataKey;
    server_->Set("sale", 1);
    EXPECT_TRUE(Result(CommonWebRequest::RefreshUser()));
    // The popup is opened as at the end of chapter 2011, with 2012 as the next one.
    SessionData::Set(STORY_END, StoryEnd{.chapterId = 2011, .nextChapterId = 2012});
    StoryDetail::ShowTimeSaleInLandscape(kSoldWhole, [] {});
    ASSERT_TRUE(Sees("で購入する"));
    Tap("StoryPurchaseButton");
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    TapText("閉じる");
    // Any scenario will do, since 0 means that no story was started.
    EXPECT_TRUE(WaitUntil([] { return SessionData::Get(STORY_VISIT).scenarioId != 0; }));
}

TEST_F(StoryPurchaseTest, PayingWithoutConfirmationStopsWhenPointsRunOut) {
    server_->Set("presents", 0);  // otherwise, the home would show presents first
    // Sets everything again for each use: the flag that skips the confirmation and the chapter to
    // unlock. The two runs then differ only in the server's reply.
    const auto showWait = [] {
        SessionData::Set(SessionDataKey::SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, 1);
        SessionData::Edit(SessionDataKey::STORY_END).nextChapterId = 3012;
        StoryDetail::ShowWaitForNextChapter();
    };
    // The server reports that the chapter costs 20 points and can't be paid for. The reader's real
    // balance would be enough, so the second run succeeds as soon as this reply is cleared.
    const Json::Object tooDear{{"check_result", 0}, {"exchange_point", 20}, {"limit_type", 2}};
    server_->SetFault(CairnConfig::API_GET_TIME_RELEASE_INFO, 200, Sample::Wire::Success(tooDear));
    showWait();
    ASSERT_TRUE(Sees("ポイントが足りません"));
    TapText("閉じる");
    ASSERT_TRUE(Arrives(SceneName::MainScene)) << "the reader returns to the home";
    server_->ClearFault(CairnConfig::API_GET_TIME_RELEASE_INFO);
    showWait();
    EXPECT_TRUE(Sees("続きを読む")) << "with enough points, nothing is said about missing ones";
}

// Covers a story that comes with something to be mailed. The reader enters an address on a web
// page before paying, and the address must reach the server whatever happens to the payment.
class MailedStoryTest : public StoryPurchaseTest {
protected:
    // The item's id is kept apart from the story's by adding a million. The address is sent with
    // this id, and the server marks the item as mailed under it.
    static constexpr int kWithStory = 1'000'000 + kSoldWhole;

    // The base class has already started the app. The catalogue has to be changed before the popup
    // opens, so that the popup knows about the delivery.
    MailedStoryTest() {
        MGstoryDto story = *MasterDao::MGstoryDao()->GetDto(kSoldWhole);
        story.deliveryItemId = kWithStory;
        MGstoryDao::Singleton().setList({std::make_shared<MGstoryDto>(story)});
        StoryDetail::ShowStoryExchange(kSoldWhole);
    }
    static void OpenForm() {
        TapText("はい");
        const auto isShown = [] {
            // The page may not exist yet or may not have loaded ours, so both are checked on each
            // try, for longer than usual.
            const auto* page = Object::FindFirst<WebViewPopup>();
            return page && page->IsOurs();
        };
        ASSERT_TRUE(WaitUntil(isShown, 60));
    }
    static void FillForm() {
        // Acts as the web page does when the form is sent: the name of the action comes first, and
        // the fields follow after "&".
        Object::FindFirst<WebViewPopup>()->callbackAction("FinishInput&last_name=雨の夜");
    }
    void ExpectAddressIsSent() {
        ASSERT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_ADDRESS_INPUT) > 0; }));
        // Waiting a little longer after the first call reveals an address that is sent twice.
        Wait(2);
        ASSERT_EQ(CountCalls(CairnConfig::API_ADDRESS_INPUT), 1u);
        const Json::Object address = LastCall(CairnConfig::API_ADDRESS_INPUT);
        EXPECT_EQ(address.at("id"), kWithStory);
        EXPECT_EQ(address.at("last_name"), "雨の夜");
    }
};

TEST_F(MailedStoryTest, IsPaidOnlyAfterTheAddressIsEntered) {
    OpenForm();
    Object::FindFirst<WebViewPopup>()->OnCloseButton();
    ASSERT_TRUE(WaitUntil([] { return !Object::FindFirst<WebViewPopup>(); }));
    EXPECT_EQ(Paid(), 0u) << "nothing is paid before the form is complete";
    // The confirmation is still open after the form was closed, so the reader can start again from
    // the same button.
    OpenForm();
    FillForm();
    ASSERT_TRUE(Sees("お届け先"));
    TapText("閉じる");
    ExpectAddressIsSent();
}

// If the reader gives up on the payment, the title screen opens, but the address must still be sent.
TEST_F(MailedStoryTest, TheDeliveryAddressIsSentEvenIfThePaymentReplyIsLost) {
    OpenForm();
    // Both the payment and the later question whether it went through get no reply, so the app
    // can't know the result. They are set after the form has opened, so the steps before it work
    // as usual.
    server_->LoseReply(CairnConfig::API_POST_EXCHANGE_ITEM);
    server_->LoseReply(CairnConfig::API_GET_EXCHANGE_ITEM);
    FillForm();
    TapText("諦める");
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    ExpectAddressIsSent();
}

TEST_F(MailedStoryTest, TheDeliveryAddressIsResentUntilTheServerConfirmsIt) {
    const auto sent = [this] { return CountCalls(CairnConfig::API_ADDRESS_INPUT); };
    OpenForm();
    // The server receives the address but doesn't confirm it, so the app has to keep repeating the
    // call.
    server_->SetFault(CairnConfig::API_ADDRESS_INPUT, Sample::Fault::EmptyReply);
    FillForm();
    TapText("諦める");
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    const std::size_t before = sent();
    ASSERT_TRUE(WaitUntil([&] { return sent() == before + 1; }));
    // This event also makes the app send a stored address. While one is being repeated, it must
    // not start a second series of calls.
    readerEvents->storyAdded.Fire();
    Wait(5);
    EXPECT_EQ(sent(), before + 1) << "no second request while one is being repeated";
    // The same delivery with another name, as if the reader had corrected the form. It has to take
    // the place of the address that is still being repeated.
    Json::Object newer = LastCall(CairnConfig::API_ADDRESS_INPUT);
    newer["last_name"] = "晴れの朝";
    Begin(AddressInputManager::Using(std::move(newer)));
    ASSERT_TRUE(Sees("諦める"));
    server_->ClearFault(CairnConfig::API_ADDRESS_INPUT);
    // Counted after the fault is cleared, so the next call is the one that the server confirms.
    const std::size_t lost = sent();
    ASSERT_TRUE(WaitUntil([&] { return sent() == lost + 1; }));
    Wait(1);
    EXPECT_EQ(LastCall(CairnConfig::API_ADDRESS_INPUT).at("last_name"), "晴れの朝")
        << "only the newest address is sent";
    EXPECT_TRUE(Sample::IsMarked(server_->GetUser(user_), "mailed", kWithStory));
    // A confirmed address must be forgotten. The same event that could send it again now causes no
    // call.
    readerEvents->storyAdded.Fire();
    Wait(2);
    EXPECT_EQ(sent(), lost + 1);
}

}  // namespace
