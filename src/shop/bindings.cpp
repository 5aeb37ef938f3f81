#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"
#include "shell/web/page_screens.h"
#include "shop/shop.h"

static const AtStart bindings([] {
    upperFloors->OpenShop = [](bool onHearts) { Shop::Open(onHearts ? Shop::TAB::HEART : Shop::TAB::POINT); };
    pageScreens->Shop = [](int tab) { Shop::Open(static_cast<Shop::TAB>(tab)); };
    pageScreens->BundleDetail = [](int bundle) { Shop::ShowBundle(bundle); };
    pageScreens->ShopSubscription = Shop::OpenPlanOffer;
});
