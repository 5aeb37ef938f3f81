// Asks whether the reader wants an icon for its price, and leads to the exchange.
#pragma once

#include "platform/scene/component.h"
#include "review/data/profile_image_dao.h"

class IconItemExchangePopup : public Component {
public:
    // `back` runs when the reader comes back from the exchange, whatever came of it.
    static void Open(const UnAcquiedListDto& icon, std::function<void()> back);

    void OnExchangeButton();

private:
    void ShowProfileIconExchangePopup(const UnAcquiedListDto& icon) const;

    int item_ = 0;
    std::function<void()> back_;
};
