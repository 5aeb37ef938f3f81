#include "gacha/bonus/gacha_event_helper.h"
#include "platform/at_start.h"
#include "tests/gacha/gacha_run.h"

namespace {

class BonusChanceTest : public GachaRun {
protected:
    static void TapFooter(std::string_view button) {
        Tap(*Object::Find("HeaderFooterPanel")->Child(fmt::format("Footer/{}", button)));
    }
};

TEST_F(BonusChanceTest, ComesBeforeTheFooterLeadsAway) {
    AtStart::Run();
    Open(kRunning);
    GachaEventHelper::Arm();
    Go(SceneName::GachaEventItemListScene);
    ASSERT_TRUE(Sees("イラストを見る"));
    TapFooter("BookshelfButton");
    ASSERT_TRUE(Sees("さらに3回無料"));
    TapIn("MyRoomBonusChancePopup", "Panel/CloseButton");
    TapFooter("BookshelfButton");
    EXPECT_TRUE(Arrives(SceneName::BookshelfScene)) << "it is offered once";
}

}  // namespace
