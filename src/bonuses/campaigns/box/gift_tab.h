// The tab of the present box with gifts, which the reader can receive one by one or all at once.
#pragma once

#include "bonuses/gifts/box/gift_dao.h"
#include "platform/ui/ui.h"

class GiftTab : public Component {
public:
    void GetGiftBoxPopupList();  // loads and shows the gifts
    void OnTapReceiveAll();
    void Clear() const;  // empties the list on the screen

    std::function<void(std::size_t count)> onListed;  // runs whenever the list has been updated

private:
    Task<> ReceiveGifts(std::vector<int> stockIds);  // without IDs, only loads the list
    void ShowAcquiredMessagePopup(const GiftDao& answer) const;
    void SetGiftList();
    void CreateGiftButton(const GiftDto& gift);

    std::vector<GiftDto> gifts_;
};
