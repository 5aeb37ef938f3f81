// Reads offers for beginners from a reply. Schedules the device's notifications about them, and makes the
// header point to them.
#pragma once

#include "core/json/json.h"

namespace BeginnerOffers {

enum class Kinds { All, Own };  // Own: without offers of the other campaigns

// Each reply leads to a notification for only one sale, the first one, and to one for each sale of other
// campaigns.
void ReadOffers(const Json::Value& reply, Kinds kinds = Kinds::All);

}  // namespace BeginnerOffers
