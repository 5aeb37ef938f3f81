// Shows rewards that the reader has got since the last visit.
#pragma once

#include "platform/scene/task.h"

namespace HomeOpeningRewards {

void ShowGrantedRewards();  // coupons and tickets that the reader has got
Task<> ShowBirthdayCoupons();
void ShowBonusChance();  // offers a monthly plan, which includes more free plays of a lottery
// Unlocks the next daily character for hearts. Call it when the reader has agreed.
Task<> ExchangeForDailyFree(int dailyFreeId);

}  // namespace HomeOpeningRewards
