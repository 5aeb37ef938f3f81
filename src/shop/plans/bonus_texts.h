// How the shop writes the bonus of a plan.
#pragma once

#include "shop/data/shop_items.h"

namespace BonusTexts {

std::string Amount(const PlanBonusDto& bonus);  // "660pt"
std::string Detail(const PlanBonusDto& bonus);  // what of it counts as paid
const char* Name(BonusKind kind);

}  // namespace BonusTexts
