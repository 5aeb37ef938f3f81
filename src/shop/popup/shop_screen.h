// Interface through which the shop's lists call the popup that contains them.
#pragma once

#include "platform/scene/component.h"
#include "shop/data/shop_items.h"

class ShopScreen : public Component {
public:
    enum class Goods { Point, Heart, Ticket, Plan };

    // Starts a purchase. Tells the reader if it fails, and updates the lists if it succeeds.
    virtual void Buy(const ShopItemDto& item, Goods goods) = 0;
    // Reloads the shop after a purchase.
    virtual Task<> Refresh() = 0;
    virtual bool IsSmall() const { return false; }  // true in the landscape version, above a story
};
