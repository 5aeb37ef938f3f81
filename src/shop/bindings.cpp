#include "doors/shop.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"

static const AtStart bindings([] {
    upperFloors->OpenShop = [](bool onHearts) { Shop::Open(onHearts ? Shop::TAB::HEART : Shop::TAB::POINT); };
    upperFloors->ReplaceTicket = Shop::ReplaceTicket;
});
