/*
 * Shows the offer to exchange points for a closet item and follows its two ways on: exchanging the
 * item alone, or going to the bundle that contains it. The callback given with the offer is
 * counted, because the moment it runs is what matters: not after closing the offer, but after
 * leaving the exchange that the offer led to, even by cancelling. The item is built from JSON, so
 * no closet has to be opened first.
 */
#include "interfaces/myroom.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/myroom/room_visit.h"

namespace {

class ExchangeOfferTest : public RoomVisit {
protected:
    // The bundle's number makes the difference between the tests: with 0 the button for the bundle
    // is hidden, with 1 it can be tapped.
    void Offer(int bundle) {
        // The point field has to agree with the 120pt in the text awaited below.
        const ClosetItemDto item = Json::To<ClosetItemDto>(Json::Object{{"id", 1},
                                                                        {"type", 1},
                                                                        {"m_get_item_id", kItem},
                                                                        {"m_exchange_get_item_id", kItem},
                                                                        {"exchange_flag", 1},
                                                                        {"name", "書店の内緒話"},
                                                                        {"point", 120},
                                                                        {"score", 10},
                                                                        {"img", "contents/room/talk-ren.png"},
                                                                        {"active_flag", 0},
                                                                        {"new_flag", 0},
                                                                        {"info_flag", 0},
                                                                        {"release_flag", 0},
                                                                        {"release_date", ""},
                                                                        {"sort_number", 1},
                                                                        {"voice_pack_flag", 0},
                                                                        {"bundle_id", bundle}});
        Room::ShowExchangeOffer(item, Room::TAB::COMMENT_PACK_TAB, [this] { ++returns_; });
        ASSERT_TRUE(Sees("120ptで会話と交換しますか？"));
        Wait(1);
    }
    // Needs an open offer, as the popup is looked up anew at each call.
    static Object& Button(const char* name) {
        return *Popup("MyRoomExchangePopup")->Child("Panel")->Child(name);
    }

    static constexpr int kItem = 4'001'107;  // an item that the sample server sells
    int returns_ = 0;
};

TEST_F(ExchangeOfferTest, TheCallbackRunsOnlyIfTheOfferWasAccepted) {
    Offer(0);
    EXPECT_FALSE(Button("ExchangeBundleButton").IsShown());
    CommonPopupManager::ClosePopup();
    EXPECT_EQ(returns_, 0) << "closing the offer doesn't call back";
    Wait(2);
    Offer(0);
    // Accepting the offer opens a second popup, and closing that one is the cancelling meant
    // below.
    Tap(Button("ExchangeButton"));
    ASSERT_TRUE(Sees("書店の内緒話"));
    Wait(1);
    CommonPopupManager::ClosePopup();
    EXPECT_EQ(returns_, 1) << "cancelling the exchange calls back, too";
}

TEST_F(ExchangeOfferTest, LeadsToThePopupThatSellsTheWholeBundle) {
    Offer(1);
    Tap(Button("ExchangeBundleButton"));
    EXPECT_TRUE(WaitUntil([] { return Popup("BundleDetailPopup") != nullptr; }));
}

}  // namespace
