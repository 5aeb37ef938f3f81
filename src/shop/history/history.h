// What the server has noted of a reader's points, hearts, tickets and plans.
#pragma once

#include "interfaces/shop.h"
#include "platform/scene/task.h"

struct HistoryRow {
    std::string date, reason, amount;
};

namespace History {

// In the server's order; none when it hasn't answered.
Task<std::vector<HistoryRow>> Using(Shop::TAB kind);

}  // namespace History
