// Asks whether the reader wants an icon for its price, and leads to the exchange.
#pragma once

#include "platform/scene/component.h"
#include "review/data/profile_image_dao.h"

class IconItemExchangePopup : public Component {
public:
    // Runs when the reader comes back from the exchange.
    using Back = std::function<void(bool isBought)>;
    static void Open(const UnAcquiedListDto& icon, Back back);

    void OnExchangeButton();

private:
    void ShowProfileIconExchangePopup(const UnAcquiedListDto& icon) const;

    int item_ = 0;
    Back back_;
};
