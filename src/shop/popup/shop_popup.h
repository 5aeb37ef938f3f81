// The shop: packs of points and hearts, tickets, monthly plans, and the reader's history. Other features open
// it with Shop::Open.
#pragma once

#include "core/storage/session_data_key.h"
#include "interfaces/shop.h"
#include "shop/checkout/checkout.h"
#include "shop/popup/shop_screen.h"
#include "shop/popup/tab_switch.h"

class ShopPopup : public ShopScreen {
public:
    bool isSmall = false;  // the landscape version, without tickets and history
    Ref<TabSwitch> tabs, historyTabs;
    Ref<ScrollView> scroll, historyScroll;

    void Buy(const ShopItemDto& item, Goods goods) override;
    Task<> Refresh() override;
    bool IsSmall() const override { return isSmall; }
    void ShowPlans();  // called after a plan was bought in another popup

    void OnChangeButton();  // switches between the shop and the history
    void OnShopDetailButton();
    void OnCloseButton();

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Task<> ShowTask();
    Task<> EnterShop();  // checks the reader's age, then shows the shop, not the history
    Task<> Load() const;
    Task<> KeepUpToDate();            // reloads the shop whenever its offers change
    Task<bool> TellOfEndedTickets();  // true: a new shop popup has replaced this one, to sell another ticket
    void SetTabs();
    void SetHistoryTabs();
    void ShowMenu();
    void ShowShopOrHistory(bool isHistory);
    void UpdateHeaderAndTabs();
    void ShowTabMarks();
    void HideAppeal();  // hides the mark on the plans' tab
    Task<> ShowGuide();
    Task<> ShowFirstPage();
    Task<> ShowTicketGuide();
    Task<> CloseWhenInFront();

    Task<> BuyTask(ShopItemDto item, Goods goods);
    Task<> FinishPurchases();
    Task<bool> FinishPurchase(std::string productId);
    Task<> ShowPurchase(Purchases::Result result, std::optional<Goods> goods);

    Object& Menu() const { return *Host().Child("ShopMenu"); }

    bool isInHistory_ = false;
    bool hasEntered_ = false;  // false while only the history has been open, which needs no age check
    bool isClose_ = false;     // the reader has closed the shop, and it is fading out
};

namespace SessionDataKey {
// The tab that the shop shows first.
inline constexpr SessionKey<Shop::TAB> SHOP_POPUP_TAB;
}  // namespace SessionDataKey
