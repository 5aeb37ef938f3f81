/*
 * Covers giving a story to a friend and receiving gifts from the box, with the sample server
 * keeping both accounts. Giving goes through one popup: an ID is entered and confirmed, the price
 * appears, and only then is the gift sent and paid for. Receiving goes through GiftDao, which
 * without IDs loads the list and with IDs takes those gifts and returns what is left. Some tests
 * lose or replace a reply on purpose, to check that points, hearts and the list still agree with
 * the server.
 */
#include <gmock/gmock.h>

#include "bonuses/gifts/box/gift_dao.h"
#include "bonuses/gifts/box/gift_get_popup.h"
#include "bonuses/login/present_card.h"
#include "interfaces/bonuses.h"
#include "interfaces/storydetail.h"
#include "platform/ui/controls/input_field.h"
#include "sample/server/calls/gift_box.h"
#include "sample/server/http/wire.h"
#include "sample/server/readers/belongings.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "tests/support/story_run.h"

using testing::IsEmpty;
using testing::SizeIs;

namespace {

constexpr int kLastChapter = 202012, kItem = 1'000'201;  // last chapter and item ID of the story kSoldWhole

class GiftsTest : public StoryRun {
protected:
    // The gift popup must be open, since the result is dereferenced without a check.
    static Object& Gift() { return *Popup("GiftPopup"); }
    static void Confirm(const std::string& id) {
        Gift().First<InputField>()->SetText(id);
        TapText("ご確認");
    }
    // Stops at the confirmation page, with the price shown but nothing sent or paid yet. The tests
    // tap the send button themselves.
    void GoTo(const std::string& id) {
        Gifts::OpenGiftPopup({kItem, "冬の伯爵と薔薇の契約", "第一幕 雪の契約"});
        Wait(1);
        Confirm(id);
        ASSERT_TRUE(Sees("ギフトの確認"));
        Wait(1);
    }
    // Refused gifts and those with a lost reply count too, so 0 means that the app didn't even
    // ask.
    int SentGifts() { return static_cast<int>(CountCalls(CairnConfig::API_POST_GIFT)); }
};

TEST_F(GiftsTest, AFriendCanReadTheStoryTheyWereGiven) {
    const std::string giver = ReaderId(), receiver = server_->AddUser().id;
    Finish(TutorialUpdateDao::Using(GiftButton, true, 0));
    StoryDetail::Show(kSoldWhole);
    ASSERT_TRUE(Sees("第一幕 雪の契約"));
    Wait(1);
    Object* button = Popup("StoryDetailPopup")->Child("Sheet/ScrollPanel/Sections/GiftButton");
    EXPECT_TRUE(button->Get<Button>()->IsEnabled());
    button->Get<Button>()->Tap();
    ASSERT_TRUE(Sees("を贈りますか"));
    TapText("はい");
    ASSERT_TRUE(Sees("お友達のユーザーID"));
    Wait(1);
    Confirm(receiver);
    ASSERT_TRUE(Sees("500pt"));
    server_->LoseReply(CairnConfig::API_POST_GIFT);
    Tap(*Gift().Child("Confirm/SendButton"));
    ASSERT_TRUE(Sees("ギフトを贈りました")) << "the gift counts even though the reply was lost";
    Wait(1);
    // The app learnt of its success without posting the gift a second time, which might have cost
    // another 500 points.
    EXPECT_EQ(SentGifts(), 1);
    EXPECT_EQ(User().TotalPoint(), 1250 - 500);

    // From here on, the friend uses the app.
    Become(server_->GetUser(receiver));
    const Json::Object chapter{
        {"scenario_id", kLastChapter}, {"gstory_id", kSoldWhole}, {"title_id", 0}, {"chapter_id", 0}};
    // The last chapter can't be loaded yet. The same request succeeds at the end, so it is the
    // gift that makes the difference.
    EXPECT_FALSE(Result(CommonWebRequest::AsynchronousAPI(CairnConfig::API_GET_SCRIPT, chapter)));
    const auto box = Result(GiftDao::Using());
    ASSERT_THAT(box->giftBoxPopupList, SizeIs(1));
    EXPECT_EQ(box->giftBoxPopupList.front().sendInfo, "お友達から");
    // A gift in the box isn't owned yet. The story becomes the friend's only when its stock ID is
    // sent back.
    Result(GiftDao::Using({box->giftBoxPopupList.front().uStockId}));
    EXPECT_TRUE(User().isGstoryPurchase(kSoldWhole));
    EXPECT_TRUE(Result(CommonWebRequest::AsynchronousAPI(CairnConfig::API_GET_SCRIPT, chapter)));
}

TEST_F(GiftsTest, InvalidFriendIdsAreRejected) {
    Gifts::OpenGiftPopup({kItem, "", ""});
    Wait(1);
    struct Case {
        std::string id;
        const char* answer;
    };
    // The app has to reject these IDs without asking the server, as the count of calls after the
    // loop shows. "5a " ends with a space, which isn't trimmed away.
    for (const Case& each :
         {Case{"", "入力して下さい"}, Case{"5", "存在しません"}, Case{"a5", "存在しません"},
          Case{"5-a", "存在しません"}, Case{"5a ", "存在しません"}, Case{ReaderId(), "自分自身"}}) {
        Confirm(each.id);
        // The message may not be open yet, or may have no label. Both count as not there, so the
        // waiting goes on.
        const auto isNamed = [&] {
            const Object* message = Popup("MessageSmallPopup");
            const Label* label = message ? message->First<Label>() : nullptr;
            return label && label->Text().find(each.answer) != std::string::npos;
        };
        EXPECT_TRUE(WaitUntil(isNamed)) << each.id;
        // Four cases in a row expect the same words, so a message left open would let the next
        // case pass without an answer of its own.
        CommonPopupManager::ClosePopup();
        Wait(2);
    }
    EXPECT_THAT(server_->Calls(CairnConfig::API_GET_GIFT_USER_INFO), SizeIs(0));
    // Comes after the count above, because this ID may reach the server, which doesn't know it.
    Confirm("5nobody");
    EXPECT_TRUE(Sees("存在しません"));
}

TEST_F(GiftsTest, AStoryTheFriendOwnsCannotBeGiven) {
    const std::string receiver = server_->AddUser().id;
    // The story is given to the friend on the server alone, so the giver's app can't know about it
    // beforehand.
    server_->ChangeUser(receiver,
                        [](Sample::User& user) { SetOwned(user, Sample::Goods::Story, kSoldWhole); });
    GoTo(receiver);
    Tap(*Gift().Child("Confirm/SendButton"));
    EXPECT_TRUE(Sees("既にこのアイテムを持っている"));
    EXPECT_EQ(User().TotalPoint(), 1250);
}

TEST_F(GiftsTest, TheSameGiftCannotBeGivenTwice) {
    // Two gifts of 500 points leave 1000, so the second attempt for each friend can't fail for
    // lack of points.
    SetReaderBalance(Sample::Currency::Point, 2000);
    for (const std::string& receiver : {server_->AddUser().id, std::string("5Mio2026")}) {
        GoTo(receiver);
        Tap(*Gift().Child("Confirm/SendButton"));
        ASSERT_TRUE(Sees("ギフトを贈りました"));
        CommonPopupManager::ClosePopup();
        // Taken after the first gift has been paid for, so a charge for the refused one would
        // show.
        const int left = User().TotalPoint();
        GoTo(receiver);
        Tap(*Gift().Child("Confirm/SendButton"));
        EXPECT_TRUE(Sees("既にこのアイテムを持っている"));
        EXPECT_EQ(User().TotalPoint(), left);
        CommonPopupManager::ClosePopup();
    }
}

TEST_F(GiftsTest, IfTheServerRefusesAGiftItsCurrentPriceIsShown) {
    // Makes the popup show an outdated price of 300 points, while the shop's real price is 500.
    server_->SetFault(CairnConfig::API_GET_GIFT_USER_INFO, 200,
                      Sample::Wire::Success({{"private_flag", false},
                                             {"exchange_point", 300},
                                             {"expired_date", "2030-01-01"},
                                             {"check_result", true},
                                             {"attention_flag", false}}));
    GoTo("5Mio2026");
    ASSERT_TRUE(Sees("300pt"));
    // The next lookup gets the server's real answer again. Without this, the popup would show 300
    // points once more.
    server_->ClearFault(CairnConfig::API_GET_GIFT_USER_INFO);
    server_->Refuse(CairnConfig::API_POST_GIFT, 500, "いまは贈れません。");
    Tap(*Gift().Child("Confirm/SendButton"));
    ASSERT_TRUE(Sees("いまは贈れません。"));
    TapText("はい");
    EXPECT_TRUE(Sees("500pt"));
    Wait(1);
}

TEST_F(GiftsTest, TooFewPointsLeadToTheShop) {
    // One point less than the price, the closest case that has to be refused.
    SetReaderBalance(Sample::Currency::Point, 499);
    GoTo("5Mio2026");
    Tap(*Gift().Child("Confirm/SendButton"));
    EXPECT_TRUE(Sees("ポイントが不足しています"));
    EXPECT_EQ(SentGifts(), 0);
}

TEST_F(GiftsTest, AGiftCanBeReceivedEvenIfAnotherGiftHasExpired) {
    ChangeReader([](Sample::User& user) {
        // One gift is kept for one day and the other for three. After the clock moves on by two
        // days, the first has expired and the second is still valid, so taking both gives one
        // heart.
        for (const int days : {1, 3})
            PutIntoGiftBox(user, Dates::Now(), {.hearts = 1, .keptFor = std::chrono::days(days)});
    });
    // The IDs are collected before the clock moves, because the expired gift is no longer listed
    // afterwards.
    std::vector<int> ids;
    const auto box = Result(GiftDao::Using());
    for (const GiftDto& gift : box->giftBoxPopupList) ids.push_back(gift.uStockId);
    ASSERT_THAT(ids, SizeIs(2));
    server_->SetNow(Dates::Now() + std::chrono::days(2));
    server_->LoseReply(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE);
    const auto received = Result(GiftDao::Using(ids));
    EXPECT_EQ(received->acquiredHeartsCount, 1);
    EXPECT_THAT(received->giftBoxPopupList, IsEmpty()) << "expired gifts aren't listed";
}

TEST_F(GiftsTest, TheListOfGiftsIsKeptIfAReplyOmitsIt) {
    ChangeReader([](Sample::User& user) {
        for (int i = 0; i < 2; ++i) PutIntoGiftBox(user, Dates::Now(), {.hearts = 1});
    });
    const auto box = Result(GiftDao::Using());
    ASSERT_THAT(box->giftBoxPopupList, SizeIs(2));
    struct Case {
        Json::Object reply;
        std::vector<int> taken;
        std::size_t left;
    };
    // The order matters, since each case starts with the list the last one left. An empty reply
    // keeps both gifts, status 3 keeps them too, and status 2 removes the one taken. Another empty
    // reply keeps the remaining one, and a list that is present but null empties the box.
    for (const Case& each : {Case{{}, {}, 2},
                             {{{"gifts_acquired_status", 3}}, {box->giftBoxPopupList.front().uStockId}, 2},
                             {{{"gifts_acquired_status", 2}}, {box->giftBoxPopupList.front().uStockId}, 1},
                             {{}, {}, 1},
                             {{{"gift_box_list", nullptr}}, {}, 0}}) {
        server_->SetFault(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE, 200, Sample::Wire::Success(each.reply));
        EXPECT_THAT(Result(GiftDao::Using(each.taken))->giftBoxPopupList, SizeIs(each.left));
    }
}

TEST_F(GiftsTest, TheBoxShowsTheReceivedPointsAndHearts) {
    GiftGetPopup::Open(120, 5);
    EXPECT_TRUE(Sees("ポイント：120pt\nハート：5個"));
    Wait(1);
    CommonPopupManager::ClosePopup();
    // The first popup has to be gone, or its line with the points would still be found by the last
    // check.
    Wait(2);
    // With 0 points, the line for points is left out altogether.
    GiftGetPopup::Open(0, 5);
    EXPECT_TRUE(Sees("ハート：5個"));
    EXPECT_FALSE(Sees("ポイント：", 0.1f));
}

}  // namespace
