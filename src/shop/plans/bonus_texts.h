// Texts that describe the bonus of a plan.
#pragma once

#include "shop/data/shop_items.h"

namespace BonusTexts {

std::string Amount(const PlanBonusDto& bonus);  // "660pt"
std::string Detail(const PlanBonusDto& bonus);  // how much of it counts as paid, and how much as free
const char* Name(BonusKind kind);

}  // namespace BonusTexts
