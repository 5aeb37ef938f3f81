// The history of the reader's points, hearts, tickets and plans, from the server.
#pragma once

#include "interfaces/shop.h"
#include "platform/scene/task.h"

struct HistoryRow {
    std::string date, reason, amount;  // texts to display
};

namespace History {

// Loads the rows of a tab, in the server's order. Empty if the call failed.
Task<std::vector<HistoryRow>> Using(Shop::TAB kind);

}  // namespace History
