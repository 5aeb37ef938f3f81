// Coupons for whole stories, beside a server that really takes them.

#include <gmock/gmock.h>

#include "sample/server/belongings.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "storydetail/storydetail.h"
#include "tests/support/server_screen.h"

namespace {

constexpr int kStory = 103;
constexpr int kPoints = 1250;  // of a new reader

class StoryCouponsTest : public ServerScreen {
protected:
    StoryCouponsTest() : ServerScreen(Stories::Sample) {
        BecomeUser();
        // ASSERT_ macros don't compile in a constructor, so EXPECT_ checks the two replies.
        EXPECT_TRUE(Result(CommonWebRequest::Api(CairnConfig::API_GET_COMMON_USER)));
        EXPECT_TRUE(Result(MasterDao::Using(CommonWebRequest::Api(CairnConfig::API_GET_MASTER_CHECK))));
    }

    // Counts the exchange requests that reached the server, not the points paid.
    std::size_t Paid() const { return server_->Calls(CairnConfig::API_POST_EXCHANGE_ITEM).size(); }
    void OpenList() {
        // The callback tells when the whole exchange is over, not just the popup on top.
        StoryDetail::ShowStoryExchange(kStory, [this] { isClosed_ = true; });
        ASSERT_TRUE(Sees("クーポンを使いますか？"));
        Wait(1);
        Look("story_question");
        TapText("はい");
        ASSERT_TRUE(Sees("ストーリー 100pt OFF クーポン"));
        Wait(1);
    }

    bool isClosed_ = false;
};

TEST_F(StoryCouponsTest, ACouponTakesItsPointsOffAndIsGone) {
    OpenList();
    // Nothing is chosen yet, so this leads to a question. Its "はい" goes back to the list, where
    // the coupon can still be picked.
    TapText("使う");
    ASSERT_TRUE(Sees("クーポンが選択されていません。"));
    Wait(1);
    TapText("はい");
    Wait(1);
    TapText("ストーリー 100pt OFF クーポン");
    Look("story_choice");
    TapText("使う");
    ASSERT_TRUE(Sees("80pt")) << "180 without a coupon";
    Wait(1);
    Look("story_exchange");
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    // The coupon makes the price 180 - 100 = 80, which leaves 1250 - 80 = 1170 points.
    EXPECT_EQ(User().TotalPoint(), kPoints - 80);
    EXPECT_TRUE(User().isGstoryPurchase(kStory));
    Wait(1);
    TapText("閉じる");
    EXPECT_TRUE(WaitUntil([this] { return isClosed_; })) << "what lay below has closed, too";
}

TEST_F(StoryCouponsTest, WithoutACouponTheStoryCostsWhatItSaid) {
    StoryDetail::ShowStoryExchange(kStory);
    ASSERT_TRUE(Sees("クーポンを使いますか？"));
    Wait(1);
    TapText("いいえ");
    ASSERT_TRUE(Sees("180pt"));
    Wait(1);
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    // The full price leaves 1250 - 180 = 1070 points.
    EXPECT_EQ(User().TotalPoint(), kPoints - 180);
}

TEST_F(StoryCouponsTest, ATicketIsUsedOnceThoughTheAnswerIsLost) {
    OpenList();
    TapText("FREE 1 Hour Unlimited Reading Ticket");
    TapText("使う");
    ASSERT_TRUE(Sees("1時間全ストーリー読み放題！"));
    Wait(1);
    Look("ticket");
    // Set just before the tap, so that it hits the request that uses the ticket. The app has to
    // learn that the ticket was used without sending a second exchange, which Paid() checks below.
    server_->LoseReply(CairnConfig::API_POST_EXCHANGE_ITEM);
    TapText("早速使う");
    ASSERT_TRUE(WaitUntil([this] { return isClosed_; }));
    ASSERT_TRUE(User().usedBeginnerTicketData);
    EXPECT_EQ(User().usedBeginnerTicketData->ticketUseStatus, kTicketInUse);
    // A used ticket moves from one field to the other, so the one for unused tickets must be
    // empty.
    EXPECT_FALSE(User().beginnerTicketData);
    EXPECT_EQ(Paid(), 1u);
}

}  // namespace
