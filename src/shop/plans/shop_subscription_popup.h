// The plans with a bonus alone, for those who come from a page of the server. Others open it through shop.h.
#pragma once

#include "shell/popups/popup_panel.h"
#include "shop/popup/shop_screen.h"

class ShopSubscriptionPopup : public ShopScreen {
public:
    void Buy(const ShopItemDto&, Goods) override {}  // these plans are bought in popups of their own
    Task<> Refresh() override;                       // the reader has joined: the shop shows it
    void OnCloseButton();

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Task<> ShowTask();

    const int place_ = *PopupPanel::popupCount + 1;  // in the stack of popups
};
