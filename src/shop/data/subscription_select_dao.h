// Tells the server which bonus the reader chose for a plan.
#pragma once

#include "platform/scene/task.h"
#include "shop/data/shop_items.h"

namespace SubscriptionSelectDao {

// Returns the bonus kind that the server has stored, or None if the reply omits it. Returns nothing if the
// call failed; the reader has been told.
Task<std::optional<BonusKind>> Using(int bonusId);

}  // namespace SubscriptionSelectDao
