// Tickets with which the reader reads what they like for some hours.
#pragma once

#include "shop/data/shop_items.h"
#include "shop/popup/shop_list.h"

class TicketList : public ShopList {
public:
    void Lock();  // one is enough: it starts at once

protected:
    void Build() override;

private:
    void Add(const TicketDto& ticket);

    bool isLocked_ = false;
};
