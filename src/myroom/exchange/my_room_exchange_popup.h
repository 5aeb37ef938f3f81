// Offers a thing for the room: for points, or with the bundle that it belongs to. Others open it with
// Room::ShowExchangeOffer.
#pragma once

#include "myroom/myroom.h"
#include "platform/ui/ui.h"

class MyRoomExchangePopup : public Component {
public:
    void ShowMyRoomClosetExchangePopup(const ClosetItemDto& item, Room::TAB tab,
                                       std::function<void()> closed);

    void OnExchangeClosetButton();
    void OnBundlePopupButton();
    void OnCloseButton();

private:
    int exchangeItemId_ = 0, mBundleId = 0;
    std::function<void()> closed_;  // of the screen that has opened the offer
};
