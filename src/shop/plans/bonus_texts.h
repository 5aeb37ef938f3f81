// Texts that describe the bonus of a plan.
#pragma once

#include "shop/data/shop_items.h"

namespace BonusTexts {

std::string Amount(const PlanBonusDto& bonus);  // such as "660pt", with colour tags
std::string Detail(const PlanBonusDto& bonus);  // says how much of the bonus is paid, and how much is free
const char* Name(BonusKind kind);  // says whether the whole bonus is points or hearts, or half of each

}  // namespace BonusTexts
