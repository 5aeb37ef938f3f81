// Tells the sample store what it sells when the app reads from another server than the sample's.
#pragma once

#include "sample/store/sample_store.h"

namespace SampleProducts {

// A product with its price in the server's shop; free if the shop doesn't list it.
Sample::Store::Product Find(const std::string& id);
// Whether the server says that a plan is still running. True for a plan that the shop doesn't list.
bool IsRunning(const Sample::Store::Order& order);

}  // namespace SampleProducts
