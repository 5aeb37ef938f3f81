// Prepares purchases in the device's store.
#pragma once

#include "platform/device/billing.h"

namespace Tacet::PurchasePlugin {
inline void CallPluginInitPurchase(bool showAlert) { Service<Billing>().Start(showAlert); }
}  // namespace Tacet::PurchasePlugin
