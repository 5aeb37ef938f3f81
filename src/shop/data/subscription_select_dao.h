// Tells the server how the reader wants the bonus of a plan.
#pragma once

#include "platform/scene/task.h"
#include "shop/data/shop_items.h"

namespace SubscriptionSelectDao {

// The kind that the server has noted, or None where it doesn't say; nothing when it has refused, and the
// reader knows.
Task<std::optional<BonusKind>> Using(int selectId);

}  // namespace SubscriptionSelectDao
