// Reads offers for beginners from a reply. Schedules the device's notifications about them, and makes the
// header point to them.
#pragma once

#include "core/json/json.h"

namespace BeginnerOffers {

enum class Kinds { All, Own };  // Own: without offers of the other campaigns

// Only the first sale in a reply gets a notification, but some sales of other campaigns always get one, too.
void ReadOffers(const Json::Value& reply, Kinds kinds = Kinds::All);

}  // namespace BeginnerOffers
