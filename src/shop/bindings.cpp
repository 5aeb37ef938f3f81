/*
 * Points two feature hooks at the shop when the app starts, and turns the caller's flag into a
 * tab.
 */
#include "interfaces/shop.h"
#include "platform/at_start.h"
#include "shell/resident/feature_hooks.h"

static const AtStart bindings([] {
    featureHooks->OpenShop = [](bool onHearts) {
        Shop::Open(onHearts ? Shop::TAB::HEART : Shop::TAB::POINT);
    };
    featureHooks->OpenShopForNewTicket = Shop::OpenForNewTicket;
});
