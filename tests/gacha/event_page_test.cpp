/*
 * Checks what an event's page shows: its prices, its end, and the changes after the reader joins a
 * plan or a call fails. The tests open a page through the fixture, which waits for the event's
 * data and picture, and then change the clock, the reader or the server's answer.
 */
#include "interfaces/gacha.h"
#include "platform/at_start.h"
#include "platform/scene/clock.h"
#include "sample/server/http/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/gacha/gacha_run.h"

namespace {

class GachaEventTest : public GachaRun {};

TEST_F(GachaEventTest, ThePageShowsWhatAPlayCosts) {
    Open(kRunning);
    EXPECT_TRUE(Sees("× 5"));
    EXPECT_TRUE(Sees("× 50"));
    Open(kPast);
    EXPECT_TRUE(Sees("300pt"));
    Open(kOver);
    EXPECT_TRUE(Sees("終了しました"));
}

TEST_F(GachaEventTest, TheOpenPageUpdatesWhenTheEventEnds) {
    Open(kRunning);
    constexpr std::chrono::days kLater{60};
    // The server's clock moves first, so that a page reloaded at the end of the event gets the
    // answer for the later date.
    server_->SetNow(Dates::Now() + kLater);
    Clock::Advance(std::chrono::duration<float>(kLater).count());
    EXPECT_TRUE(WaitUntil([] { return !Object::Find("Page")->Child("EndDate")->IsShown(); }));
    Wait(1);
    EXPECT_FALSE(Sees("× 5", 0));
}

TEST_F(GachaEventTest, JoiningAPlanInAnyShopOpensAnEventForMembers) {
    AtStart::Run();
    for (const char* button : {"HeaderFooterPanel/Header/Heart", "ScrollPanel/GachaTexture"}) {
        SCOPED_TRACE(button);
        // Each round needs a new reader, as the one from the first round already has a plan.
        Become(server_->AddUser());
        FetchCatalogueAndReader();
        Open(kForMembers);
        ASSERT_TRUE(Sees("月額会員のみ"));
        const std::size_t calls = CountCalls(CairnConfig::API_GACHA_TOP);
        Tap(fmt::format("UIRoot/MainCamera/{}", button));
        JoinPlanInShop();
        EXPECT_TRUE(Sees("× 3"));
        // Joining must reload the page exactly once, whichever shop was used.
        EXPECT_EQ(CountCalls(CairnConfig::API_GACHA_TOP), calls + 1);
    }
}

TEST_F(GachaEventTest, ACouponWithoutAPictureIsAccepted) {
    // The coupon has no field for a picture; the rest of it must still be read.
    const Json::Object coupon{{"m_get_item_id", 7}, {"coupon_type", 3}, {"discount_point", 10}};
    server_->SetFault(CairnConfig::API_GACHA_TOP, 200,
                      Sample::Wire::Success({{"gacha_coupon_list", Json::Array{coupon}}}));
    Result(GachaEventTopDao::Using(kRunning));
    ASSERT_EQ(gachaEvent->gachaCouponList.size(), 1u);
    EXPECT_EQ(gachaEvent->gachaCouponList.front().discountPoint, 10);
}

TEST_F(GachaEventTest, TheEventCanBeOpenedEvenIfTheItemListFailsToLoad) {
    Open(kRunning);
    server_->Refuse(CairnConfig::API_GACHA_ITEM_LIST, 500, "いまは見られません。");
    TapText("取得済み\nアイテム");
    ASSERT_TRUE(Sees("いまは見られません。"));
    CommonPopupManager::ClosePopup();
    TapText("イベントへ");
    EXPECT_TRUE(Sees("× 50"));
}

}  // namespace
