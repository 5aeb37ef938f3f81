// Coupons for whole stories, with the sample server.

#include <gmock/gmock.h>

#include "coupons/owned/owned_coupons.h"
#include "interfaces/storydetail.h"
#include "platform/scene/layout.h"
#include "sample/server/http/wire.h"
#include "state/user/user_dao.h"
#include "storydetail/offers.h"
#include "tests/support/started_screen.h"

namespace {

constexpr int kCoupon = 501;
constexpr int kPoints = 1250;  // points of a new reader

// Buys stories with points, with or without a coupon. The popups report back through isBought_,
// and the tests compare the reader's points and tickets and the calls the server received.
class StoryCouponsTest : public StartedScreen {
protected:
    std::size_t Paid() const { return CountCalls(CairnConfig::API_POST_EXCHANGE_ITEM); }
    // Goes from the purchase of the story kHat through the question about coupons to the open
    // list, where no coupon is selected yet.
    void OpenList() {
        StoryDetail::ShowStoryExchange(kHat, {.isBought = isBought_}, isBought_.AsCallback());
        ASSERT_TRUE(Sees("クーポンを使いますか？"));
        TapText("はい");
        ASSERT_TRUE(Sees("ストーリー 100pt OFF クーポン"));
        Wait(1);
    }

    // The popups get this choice when they open and close it when they are done; it stays open as
    // long as the reader can still decide.
    const Choice<bool> isBought_;
};

TEST_F(StoryCouponsTest, ACouponReducesThePriceOfOneStory) {
    OpenList();
    // Nothing is selected yet, so this only brings up a message, which the next tap closes.
    TapText("使う");
    ASSERT_TRUE(Sees("クーポンが選択されていません。"));
    TapText("はい");
    TapText("ストーリー 100pt OFF クーポン");
    TapText("使う");
    ASSERT_TRUE(Sees("80pt")) << "the price is 180 without the coupon";
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    // 180 - 100 = 80 points are paid, which leaves 1170 of 1250.
    EXPECT_EQ(User().TotalPoint(), kPoints - 80);
    EXPECT_TRUE(User().isGstoryPurchase(kHat));
    TapText("閉じる");
    EXPECT_TRUE(WaitUntil([this] { return isBought_.IsClosed(); })) << "the popups below close, too";
    EXPECT_TRUE(isBought_.Get());
    // Loads the list anew, to see that the server has taken away the coupon that was used.
    const auto left = Result(OwnedCoupons::Load());
    ASSERT_TRUE(left);
    EXPECT_EQ(std::ranges::count(*left, kCoupon, &CouponListDto::mGetItemId), 0);
}

TEST_F(StoryCouponsTest, WithoutACouponTheStoryCostsItsFullPrice) {
    StoryDetail::ShowStoryExchange(kHat);
    ASSERT_TRUE(Sees("クーポンを使いますか？"));
    TapText("いいえ");
    ASSERT_TRUE(Sees("180pt"));
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    // The full 180 points are paid, which leaves 1070.
    EXPECT_EQ(User().TotalPoint(), kPoints - 180);
}

TEST_F(StoryCouponsTest, AStoryCanBeBoughtWithoutACouponIfTheCouponsAreGone) {
    StoryDetail::ShowStoryExchange(kHat, {}, isBought_.AsCallback());
    ASSERT_TRUE(Sees("クーポンを使いますか？"));
    // The coupons vanish while the question is already open, so the popup still offers them. A yes
    // then leads to a list without coupons, which must still let the reader go on.
    server_->ChangeUser(ReaderId(), [](Sample::User& user) {
        Sample::StatePart(user, "coupons") = {{"501", 0}, {"504", 0}};
    });
    TapText("はい");
    ASSERT_TRUE(Sees("使用するクーポンを選んでください。"));
    TapText("使わない");
    EXPECT_TRUE(WaitUntil([this] { return isBought_.IsClosed(); }));
}

// The coupon applies to the price without the sale, and the question says so.
TEST_F(StoryCouponsTest, ACouponCanBeUsedInsteadOfASalePrice) {
    // Both dates depend on the current time, so that the sale and the coupon are valid for the
    // next hour whenever the test runs.
    const std::string now = Dates::Text(Dates::Now()),
                      later = Dates::Text(Dates::Now() + std::chrono::hours(1));
    const Json::Object coupon{{"m_get_item_id", 1}, {"coupon_type", 1},  {"name", "x"},      {"count", 1},
                              {"image_url", ""},    {"start_date", now}, {"end_date", later}};
    const Json::Object sale{{"gstory_id", kSoldWhole},
                            {"title_id", 2},
                            {"time_sale_limit", later},
                            {"now_time", now},
                            {"gstory_name", "x"}};
    // The sale's reply and the reader's own list contain the same coupon, so both sources agree
    // that it can be used.
    server_->SetFault(
        CairnConfig::API_USER_TIME_SALE, 200,
        Sample::Wire::Success({{"time_sale_data", sale}, {"story_coupon_list", {{"1", coupon}}}}));
    server_->SetFault(
        CairnConfig::API_GET_COUPON_LIST, 200,
        Sample::Wire::Success({{"coupon_list", {{"1", coupon}}}, {"m_exchange_get_item_id", 1000201}}));
    StoryDetail::ShowTimeSale(kSoldWhole);
    ASSERT_TRUE(Sees("クーポン対象"));
    Tap("StoryPurchaseButton");
    // The question names the regular price of 500 points, as the coupon isn't taken off the sale
    // price of 350.
    ASSERT_TRUE(Sees("定価(500pt)からのお値引き"));
    TapText("いいえ");
    EXPECT_TRUE(Sees("350pt")) << "without a coupon, the sale price counts";
}

TEST_F(StoryCouponsTest, ATicketForAFreeHourIsOfferedDuringASale) {
    StoryDetail::ShowStoryExchange(kSoldWhole);
    ASSERT_TRUE(Sees("クーポンを使いますか？"));
    // Gives a remark about the regular price time to appear, since the next check looks only once.
    Wait(1);
    EXPECT_FALSE(Sees("定価", 0)) << "a ticket doesn't reduce the price";
}

TEST_F(StoryCouponsTest, ATicketIsUsedOnceDespiteALostReply) {
    // Created before the ticket is used, so the header has to notice the change by itself.
    const Object& bars = *Layout::Load("Parts/HeaderFooterPanel")->Instantiate(Root());
    OpenList();
    TapText("FREE 1 Hour Unlimited Reading Ticket");
    TapText("使う");
    ASSERT_TRUE(Sees("1時間全ストーリー読み放題！"));
    // Set only after the list is open, so that just the reply to the exchange gets lost. The
    // ticket must still end up in use.
    server_->LoseReply(CairnConfig::API_POST_EXCHANGE_ITEM);
    TapText("早速使う");
    ASSERT_TRUE(WaitUntil([this] { return isBought_.IsClosed(); }));
    // Stops the test here if there is no ticket, because the next line reads its status.
    ASSERT_TRUE(User().usedBeginnerTicketData);
    EXPECT_EQ(User().usedBeginnerTicketData->ticketUseStatus, kTicketInUse);
    // A ticket in use moves from this field to usedBeginnerTicketData and may not remain in both.
    EXPECT_FALSE(User().beginnerTicketData);
    // One exchange in all: the lost reply must not lead to a second request.
    EXPECT_EQ(Paid(), 1u);
    EXPECT_TRUE(bars.Child("Header/UnlimitedTicketLabel")->IsShown())
        << "the header shows the remaining time";
}

TEST_F(StoryCouponsTest, ATicketTheServerRejectsIsNotUsed) {
    OpenList();
    TapText("FREE 1 Hour Unlimited Reading Ticket");
    TapText("使う");
    ASSERT_TRUE(Sees("1時間全ストーリー読み放題！"));
    // The refusal comes as a successful reply whose result is false, so the status 200 alone
    // doesn't mean that the ticket was used.
    server_->SetFault(CairnConfig::API_POST_EXCHANGE_ITEM, 200,
                      Sample::Wire::Success({{"exchange_result", false}}));
    TapText("早速使う");
    ASSERT_TRUE(Sees("交換できませんでした。"));
    // After a refusal the purchase isn't finished, so the choice must still be open.
    EXPECT_FALSE(isBought_.IsClosed());
}

}  // namespace
