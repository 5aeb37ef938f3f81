// Replies to new readers may bring offers that end soon. The device tells of them when that is due, and the
// header points at them.
#pragma once

#include "core/json/json.h"

namespace BeginnerOffers {

enum class Kinds { All, Own };  // Own: not those of the other campaigns

// One sale is told of for each reply: the first one in it, and those of other campaigns.
void Take(const Json::Value& reply, Kinds kinds = Kinds::All);

}  // namespace BeginnerOffers
