/*
 * Looks up a bought product in the shop's lists and sends the tracking events that fit it. ShopDao
 * must therefore hold the list that the product was sold from. Events for first purchases go
 * through SendOnce, which remembers them in permanent storage.
 */
#include "shop/checkout/purchase_events.h"

#include "core/device/adjust_settings.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "shop/data/shop_dao.h"

namespace {

// The result points into the list, so it is valid only until the shop's data is loaded again.
template <class Item>
const Item* Find(const std::vector<Item>& items, const std::string& productId) {
    const auto found = std::ranges::find(items, productId, &ShopItemDto::productId);
    return found == items.end() ? nullptr : &*found;
}

// Returns true only if the event was sent by this call, so callers can tie further events to the
// first time.
bool SendOnce(const char* flag, void (*event)()) {
    if (Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck(flag)) return false;
    event();
    Tacet::TcPermanentData::SetData(flag, "purchased");
    return true;
}

}  // namespace

void PurchaseEvents::Send(const std::string& productId) {
    const ShopDao& shop = ShopDao::Data();
    const ShopItemDto* item = nullptr;
    // Generic because the lists hold different item types. A product found in two lists takes the
    // entry from the later one.
    const auto look = [&](const auto& items) {
        if (const ShopItemDto* found = Find(items, productId)) item = found;
    };
    look(shop.pointItemList);
    look(shop.heartItemList);
    look(shop.unlimitedTicketItemList);
    const bool isPlan = Find(shop.subscribeItemList, productId) != nullptr;

    SendOnce(PrefsDataKey::FIRST_PURCHASED_FLAG, AdjustSettings::TrackEventFirstPurchase);
    // Revenue is reported only if the server gave both a token and an amount.
    if (item && !item->eventToken.empty() && !item->eventRevenue.empty()) {
        AdjustSettings::AdjustPurchaseSend(item->eventToken, item->eventRevenue);
        AdjustSettings::TrackEventPurchase();
    } else if (isPlan && SendOnce(PrefsDataKey::FIRST_PURCHASED_SUBSCRIBE_FLAG,
                                  AdjustSettings::TrackEventFirstPurchaseSubscribe)) {
        AdjustSettings::TrackEventPurchase();
    }
}

void PurchaseEvents::SendCustomPlan(const std::string& productId) {
    using namespace AdjustSettings;
    SendOnce(PrefsDataKey::FIRST_PURCHASED_FLAG, TrackEventFirstPurchase);
    // The event for the very first purchase is already out by now; the ones below need a listed
    // plan.
    if (!Find(ShopDao::Data().subscribeItemList, productId)) return;
    if (SendOnce(PrefsDataKey::FIRST_PURCHASED_NEW_SUBSCRIBE_FLAG, TrackEventFirstPurchaseLowCustomSubscribe))
        TrackEventPurchase();
    if (SendOnce(PrefsDataKey::FIRST_PURCHASED_HIGH_CUSTOM_SUBSCRIBE_FLAG,
                 TrackEventFirstPurchaseHighCustomSubscribe))
        TrackEventPurchase();
}
