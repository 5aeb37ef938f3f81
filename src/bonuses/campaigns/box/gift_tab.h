// The gifts that wait in the present box. The reader takes one out, or all that they see.
#pragma once

#include "bonuses/gifts/box/gift_dao.h"
#include "platform/ui/ui.h"

class GiftTab : public Component {
public:
    void GetGiftBoxPopupList();  // lists them anew
    void OnTapReceiveAll();
    void Clear() const;

    std::function<void(std::size_t count)> listed;

private:
    Task<> Receive(std::vector<int> stockIds);
    void ShowAcquiredMessagePopup(const GiftDao& answer) const;
    void SetGiftList();
    void CreateGiftButton(const GiftDto& gift);

    std::vector<GiftDto> gifts_;
};
