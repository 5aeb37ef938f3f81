// Popup that asks whether the reader wants to buy an icon for their profile.
#pragma once

#include "platform/scene/component.h"
#include "review/data/profile_image_dao.h"

class IconItemExchangePopup : public Component {
public:
    // Called when the popup for the purchase has closed.
    using ClosedCallback = std::function<void(bool isBought)>;
    static void Open(const UnAcquiedListDto& icon, ClosedCallback closed);

    void OnExchangeButton();  // opens the popup for the purchase

private:
    void ShowProfileIconExchangePopup(const UnAcquiedListDto& icon) const;

    int itemId_ = 0;
    ClosedCallback closed_;
};
