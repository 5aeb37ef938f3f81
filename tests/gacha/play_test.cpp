#include "tests/gacha/gacha_run.h"

namespace {

class GachaPlayTest : public GachaRun {};

TEST_F(GachaPlayTest, OneHeartAfterTheOther) {
    SkipEffect();
    Open(kRunning);
    TapButton("SubGachaTexture");
    ASSERT_TRUE(Sees("所持ハート　38 コ　▶　35 コ"));
    Look("gacha_question");
    Confirm();
    ASSERT_TRUE(Sees("ここ、よく一人で来てたんだ"));
    EXPECT_EQ(User().Heart(), 35);
    ASSERT_TRUE(Sees("イベントへ"));
    Wait(2);
    Look("gacha_result");
    Tap(*Object::Find("Page")->Child("Reveal/ItemIcon"));
    ASSERT_TRUE(Sees("橋の灯りは"));
    Wait(1);
    Look("gacha_item");
}

TEST_F(GachaPlayTest, ManyHeartsAtOnceCompleteTheEvent) {
    SkipEffect();
    Open(kRunning);
    TapButton("MultiGachaTexture");
    Confirm();
    ASSERT_TRUE(Sees("受け取ったアイテム", 60));
    Wait(2);
    Look("gacha_results");
    EXPECT_EQ(User().Heart(), 8);
    Tap(*Object::Find("GachaEventResultPopup(Clone)")->Child("CloseButton"));
    ASSERT_TRUE(Sees("アイテム5個獲得特典"));
    Wait(1);
    Look("gacha_bonus");
    Tap(*Object::Find("GachaPlayCountItemPopup(Clone)")->Child("CloseButton"));
    Wait(1);
    Look("gacha_result_complete");
    TapText("取得済みアイテム");
    ASSERT_TRUE(Arrives(SceneName::GachaEventItemListScene));
    ASSERT_TRUE(Sees("イラストを見る"));
    Wait(3);
    Look("gacha_items");
    TapText("イラストを見る");
    Wait(2);
    Look("gacha_covers");
    ASSERT_TRUE(Sees("アイテム一覧へ"));
    Wait(1);
    Look("gacha_complete");
}

}  // namespace
