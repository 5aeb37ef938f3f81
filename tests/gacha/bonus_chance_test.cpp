/*
 * Checks when the offer of free plays comes up: in place of the scene that the reader chose in the
 * footer, and ahead of the list of won items. Each test requests the offer first, then changes the
 * scene and closes the popup to see what follows.
 */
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

TEST_F(BonusChanceTest, LeavingTheEventThroughTheFooterOpensTheFreePlayOfferFirst) {
    AtStart::Run();
    Open(kRunning);
    GachaEventHelper::RequestOffer();
    Go(SceneName::GachaEventItemListScene);
    ASSERT_TRUE(Sees("イラストを見る"));
    TapFooter("BookshelfButton");
    ASSERT_TRUE(Sees("さらに3回無料"));
    TapIn("MyRoomBonusChancePopup", "Panel/CloseButton");
    TapFooter("BookshelfButton");
    EXPECT_TRUE(Arrives(SceneName::BookshelfScene)) << "the offer opens only once";
}

TEST_F(BonusChanceTest, TheFreePlayOfferOpensBeforeTheListOfWonItems) {
    Open(kRunning);
    // Imitates the result of a play with two items, so that the result screen has a list to show.
    gachaPlay->multiPlayFlag = true;
    gachaPlay->getItemInfoList.resize(2);
    GachaEventHelper::RequestOffer();
    SessionData::Set(SessionDataKey::GACHA_ITEM_DETAIL_STORY_PLAY_FLAG, 1);  // as after a story
    Go(SceneName::GachaEventResultScene);
    ASSERT_TRUE(Sees("さらに3回無料"));
    // Waits long enough for the list to open if it didn't wait for the offer.
    Wait(10);
    EXPECT_FALSE(Popup("GachaEventResultPopup"));
    TapIn("MyRoomBonusChancePopup", "Panel/CloseButton");
    EXPECT_TRUE(Sees("受け取ったアイテム"));
}

}  // namespace
