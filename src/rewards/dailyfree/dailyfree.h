// One character a day whom the reader can meet: a story of theirs opens chapter by chapter, for nothing.
//
//     SessionData::Set(SessionDataKey::DAILY_FREE_EFFECT_START_FLAG, true);  // the two haven't met before
//     DailyFree::Show(id);
#pragma once

namespace DailyFree {

void Show(int dailyFreeId);

}  // namespace DailyFree
