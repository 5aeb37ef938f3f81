#include "doors/shop.h"
#include "platform/at_start.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/resident/upper_floors.h"
#include "shell/web/page_screens.h"

static const AtStart bindings([] {
    upperFloors->OpenShop = [](bool onHearts) { Shop::Open(onHearts ? Shop::TAB::HEART : Shop::TAB::POINT); };
    pageScreens->Shop = [](int tab) { Shop::Open(static_cast<Shop::TAB>(tab)); };
    pageScreens->BundleDetail = [](int bundle) { Shop::ShowBundle(bundle); };
    pageScreens->ShopSubscription = [] {
        CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionPopup");
    };
});
