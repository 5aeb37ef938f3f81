// The shop: packs of points and hearts, tickets, monthly plans, and what the reader has bought so far. Others
// open it with Shop::Open.
#pragma once

#include "core/storage/session_data_key.h"
#include "interfaces/shop.h"
#include "shop/checkout/checkout.h"
#include "shop/popup/shop_screen.h"
#include "shop/popup/tab_switch.h"

class ShopPopup : public ShopScreen {
public:
    bool isSmall = false;  // the one for a screen that lies on its side: it has no history
    Ref<TabSwitch> tabs, historyTabs;
    Ref<ScrollView> scroll, historyScroll;

    void Buy(const ShopItemDto& item, Goods goods) override;
    Task<> Refresh() override;
    bool IsSmall() const override { return isSmall; }
    void ShowPlans();  // one was bought elsewhere

    void OnChangeButton();  // to the history, and back
    void OnShopDetailButton();
    void OnCloseButton();

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Task<> ShowTask();
    Task<> EnterShop();
    Task<> Load() const;
    Task<> KeepUpToDate();
    Task<bool> TellOfEndedTickets();  // true: the reader wants another one, in another shop
    void SetTabs();
    void SetHistoryTabs();
    void ShowMenu();
    void ShowSide(bool isHistory);
    void Redraw();
    void ShowTabNotes();
    void HideAppeal();  // of the plans
    Task<> ShowGuide();
    Task<> ShowFirstPage();
    Task<> ShowTicketGuide();
    Task<> Leave();

    Task<> BuyTask(ShopItemDto item, Goods goods);
    Task<> FinishPurchases();
    Task<bool> FinishPurchase(std::string productId);
    Task<> ShowPurchase(Purchases::Result result, std::optional<Goods> goods);

    Object& Menu() const { return *Host().Child("ShopMenu"); }

    bool isInHistory_ = false;
    bool hasEntered_ = false;  // the shop itself, with its question for the reader's age
    bool isClose_ = false;
};

namespace SessionDataKey {
inline constexpr SessionKey<Shop::TAB> SHOP_POPUP_TAB;
}  // namespace SessionDataKey
