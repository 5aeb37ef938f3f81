// Prepares purchases in the device's store.
#pragma once

#include "platform/device/billing.h"

namespace Tacet::PurchasePlugin {
// Connects to the device's store. `showAlert`: the store may show alerts.
inline void CallPluginInitPurchase(bool showAlert) { Service<Billing>().Start(showAlert); }
}  // namespace Tacet::PurchasePlugin
