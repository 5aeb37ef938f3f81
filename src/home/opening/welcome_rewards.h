// What the reader was given while away, each on a card of its own feature.
#pragma once

#include "platform/scene/task.h"

namespace WelcomeRewards {

void ShowGranted();            // coupons and tickets
Task<> ShowBirthdayCoupons();  // one after the other
void ShowBonusChance();        // a gacha series has something for the reader's room
// Hearts for the next character who gives a free chapter each day. The reader has agreed.
Task<> ExchangeForDailyFree(int dailyFreeId);

}  // namespace WelcomeRewards
