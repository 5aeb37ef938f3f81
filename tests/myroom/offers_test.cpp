/*
 * Covers what the room presents to the reader: the bonus plan for more plays, the character's
 * message and the advertising banners. The tests bring each one up directly, then check its texts
 * and what was sent to the server or which scene opens.
 */
#include "interfaces/myroom.h"
#include "myroom/banners/my_room_announce_container.h"
#include "platform/ui/lists/carousel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "tests/myroom/room_popup.h"

namespace {

class RoomOffers : public RoomPopup {};

TEST_F(RoomOffers, EachEventHasItsOwnBonusOffer) {
    Room::OfferPlanForMorePlays(1);
    ASSERT_TRUE(Sees("さらに3回無料"));
    TapText("今はしない");
    ASSERT_TRUE(Sees("チャンスが失われますが"));
    // Declining leads to a warning first; thinking again returns to the offer, which can then be
    // closed.
    TapText("考え直す");
    TapIn("MyRoomBonusChancePopup", "Panel/CloseButton");
    ASSERT_TRUE(WaitUntilClosed("MyRoomBonusChancePopup"));

    Room::OfferPlanForMorePlays(2);
    ASSERT_TRUE(Sees("さらに3回無料"));
    // The number has to be that of the second event, not of the one offered before.
    EXPECT_EQ(LastCall(CairnConfig::API_MYROOM_BONUS_CHANCE).at("m_gacha_series_id"), 2);
}

TEST_F(RoomOffers, ASkippedMessageIsReportedToTheServer) {
    SetBond({.score = 60});  // enough affection for the second level
    Result(CommonWebRequest::RefreshUser());
    ASSERT_TRUE(MyRoom().compelMessageFlag);
    EditMyRoom().compelMessagePopupTitle += "{{1}}";  // the server sends each brace twice
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COMPEL_MESSAGE);
    ASSERT_TRUE(Sees("蓮からの伝言{1}"));
    TapText("スキップ");
    // The cleared flag is the sign that skipping was processed, so the call is read after it.
    ASSERT_TRUE(WaitUntil([] { return !MyRoom().compelMessageFlag; }));
    EXPECT_EQ(LastCall(CairnConfig::API_POST_COMPEL_MESSAGE).at("play_message_type"), 1);
    ASSERT_TRUE(WaitUntilClosed("MyRoomCompelMessagePopup"));  // there is no other message
}

TEST_F(RoomOffers, BannersAlternateAndOpenTheScreenTheyAdvertise) {
    Object* block = Layout::Load(CairnConfig::PREFAB_MYROOM_ANNOUNCE)->Instantiate(Root());
    block->Get<MyRoomAnnounceContainer>()->setBanner(MyRoom().bannerList);
    ASSERT_TRUE(WaitForPictures());
    Wait(1);
    const auto* carousel = block->First<Carousel>();
    const std::size_t first = carousel->Current();
    // Long enough for the carousel to move on from the first banner.
    Wait(5.5f);
    EXPECT_NE(carousel->Current(), first);
    Tap(*block);
    EXPECT_TRUE(Arrives(SceneName::GachaEventTopScene));
}

}  // namespace
