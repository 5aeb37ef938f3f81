// Tells the sample store which products exist, if the app uses another server than the sample server.
#pragma once

#include "sample/store/sample_store.h"

namespace SampleProducts {

// A product with its price in the server's shop. It is free if the shop doesn't list it.
Sample::Store::Product FindProduct(const std::string& id);
// Whether a monthly plan is still running, according to the server. True if the shop doesn't list the plan.
bool IsPlanRunning(const Sample::Store::Order& order);

}  // namespace SampleProducts
