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
    // Tabs of the shop and of the history, and the scroll views with their lists.
    Ref<TabSwitch> tabs, historyTabs;
    Ref<ScrollView> scroll, historyScroll;

    void Buy(const ShopItemDto& item, Goods goods) override;
    Task<> Refresh() override;
    bool IsSmall() const override { return isSmall; }  // the landscape version
    void ShowPlans();  // opens the tab for plans, after one was bought in another popup

    void OnChangeButton();      // switches between the shop and the history
    void OnShopDetailButton();  // shows how many points and hearts are paid or free
    void OnCloseButton();

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Task<> ShowTask();                // loads the data, then shows the shop or the history
    Task<> EnterShop();               // checks the reader's age, then shows the shop, not the history
    Task<> Load() const;              // loads the shop's data and the prices of the device's store
    Task<> KeepUpToDate();            // reloads the shop whenever its offers change
    Task<bool> TellOfEndedTickets();  // says that a ticket has ended; true: a new shop has replaced this one
    void SetTabs();                   // connects the shop's tabs with their lists
    void SetHistoryTabs();            // connects the history's tabs with their lists
    void FadeInContents();
    void ShowShopOrHistory(bool isHistory);
    void UpdateHeaderAndTabs();
    void ShowTabMarks();  // marks tabs with a sale or an offer
    void HidePlansMark();
    Task<> ShowGuide();  // explains the shop on the first visit
    Task<> ShowFirstGuidePage();
    Task<> ShowTicketGuide();   // explains the tickets when their tab is first opened
    Task<> CloseWhenInFront();  // closes the shop as soon as no other popup covers it

    Task<> BuyTask(ShopItemDto item, Goods goods);
    Task<> FinishPurchases();  // delivers purchases that were paid earlier but interrupted
    // Delivers one interrupted purchase; false if it wasn't delivered.
    Task<bool> FinishPurchase(std::string productId);
    // Updates the popup after a delivery.
    Task<> UpdateAfterPurchase(Purchases::Result result, std::optional<Goods> goods);

    Object& Contents() const { return *Host().Child("ShopMenu"); }

    bool isInHistory_ = false;  // true: shows the history; false: the shop
    bool hasEntered_ = false;   // true once the age check has begun, which the history doesn't need
    bool isClose_ = false;      // the reader has closed the shop, and it is fading out
};

namespace SessionDataKey {
// The tab that the shop shows first.
inline constexpr SessionKey<Shop::TAB> SHOP_POPUP_TAB;
}  // namespace SessionDataKey
