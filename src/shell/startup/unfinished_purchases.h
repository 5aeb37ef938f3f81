// Purchases that were made in the device's store while the app wasn't looking: promotions, and rewards for
// loyal customers.
#pragma once

#include "core/storage/session_data.h"
#include "platform/scene/task.h"

namespace UnfinishedPurchases {

// The shop's list of such products decides what is looked for. There is no shop yet, so nothing is.
inline Task<> Redeem() {
    SessionData::Set(SessionDataKey::GOOGLE_PLAY_POINTS_POPUP, false);
    co_return;
}

}  // namespace UnfinishedPurchases
