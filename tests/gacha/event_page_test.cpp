#include "shell/popups/common_popup_manager.h"
#include "tests/gacha/gacha_run.h"

namespace {

class GachaEventTest : public GachaRun {};

TEST_F(GachaEventTest, ThePageShowsWhatAHeartCosts) {
    Open(kRunning);
    EXPECT_TRUE(Sees("× 5"));
    EXPECT_TRUE(Sees("× 50"));
    Look("gacha_event");
    Open(kPast);
    EXPECT_TRUE(Sees("300pt"));
    Look("gacha_event_past");
    Open(kOver);
    EXPECT_TRUE(Sees("終了しました"));
    Look("gacha_event_over");
}

TEST_F(GachaEventTest, WithoutItsItemsTheWayBackIsOpen) {
    Open(kRunning);
    server_->Refuse(CairnConfig::API_GACHA_ITEM_LIST, 500, "いまは見られません。");
    TapText("取得済み\nアイテム");
    ASSERT_TRUE(Sees("いまは見られません。"));
    CommonPopupManager::ClosePopup();
    ASSERT_TRUE(Sees("イベントへ"));
    Wait(2);
    Look("gacha_no_items");
    TapText("イベントへ");
    EXPECT_TRUE(Sees("× 50"));
}

}  // namespace
