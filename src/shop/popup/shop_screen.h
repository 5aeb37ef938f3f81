// What the shop's lists ask of the popup that they stand in.
#pragma once

#include "platform/scene/component.h"
#include "shop/data/shop_items.h"

class ShopScreen : public Component {
public:
    enum class Goods { Point, Heart, Ticket, Plan };

    // Until the reader has it, or has been told why not. The lists show afterwards what has changed.
    virtual void Buy(const ShopItemDto& item, Goods goods) = 0;
    // After a change of what the reader has.
    virtual Task<> Refresh() = 0;
    virtual bool IsSmall() const { return false; }  // beside a story that is being read
};
