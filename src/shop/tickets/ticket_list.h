// The shop's tickets for some hours of unlimited reading.
#pragma once

#include "shop/data/shop_items.h"
#include "shop/popup/shop_list.h"

class TicketList : public ShopList {
public:
    void DisableButtons();  // disables all buttons, because a bought ticket starts at once

protected:
    void Build() override;

private:
    void AddTicket(const TicketDto& ticket);

    bool isLocked_ = false;
};
