// Shows rewards that the reader has got since the last visit.
#pragma once

#include "platform/scene/task.h"

namespace HomeOpeningRewards {

void ShowGrantedRewards();     // coupons and tickets that the reader has got
Task<> ShowBirthdayCoupons();  // shows coupons for the reader's birthday, one after another
void ShowBonusChance();        // offers a monthly plan, which includes more free plays of a lottery
// Unlocks the next character who gives a free chapter each day, for hearts. Call it when the reader has
// agreed.
Task<> ExchangeForDailyFree(int dailyFreeId);

}  // namespace HomeOpeningRewards
