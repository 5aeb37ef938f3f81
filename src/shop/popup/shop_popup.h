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
    void ShowPlans();  // opens the tab for plans, after one was bought in another popup

    void OnChangeButton();      // switches between the shop and the history
    void OnShopDetailButton();  // shows how many points and hearts are paid or free
    void OnCloseButton();

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Task<> ShowTask();
    Task<> EnterShop();
    Task<> Load() const;
    Task<> KeepUpToDate();
    Task<bool> TellOfEndedTickets();  // says that a ticket has ended; true: a new shop has replaced this one
    void SetTabs();
    void SetHistoryTabs();
    void FadeInContents();
    void ShowShopOrHistory(bool isHistory);
    void ShowLoadedData();
    void ShowTabMarks();
    void HidePlansMark();
    Task<> ShowGuide();
    Task<> ShowFirstGuidePage();
    Task<> ShowTicketGuide();
    Task<> CloseWhenInFront();

    Task<> BuyTask(ShopItemDto item, Goods goods);
    Task<> DeliverPaidPurchases();  // after an interruption
    Task<bool> DeliverPaidPurchase(std::string productId);
    Task<> UpdateAfterPurchase(Purchases::Result result, std::optional<Goods> goods);

    Object& Contents() const { return *Host().Child("ShopMenu"); }

    bool isInHistory_ = false;
    bool hasBegunAgeCheck_ = false;  // the history doesn't need one
    bool isClose_ = false;
};

namespace SessionDataKey {
// The tab that the shop shows first.
inline constexpr SessionKey<Shop::TAB> SHOP_POPUP_TAB;
}  // namespace SessionDataKey
