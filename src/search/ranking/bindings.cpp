/*
 * Lets the upper floors reset the rankings through a function pointer.
 */
#include "platform/at_start.h"
#include "search/ranking_dao.h"
#include "shell/resident/upper_floors.h"

namespace {
const AtStart bindings([] { upperFloors->ResetRankings = RankingTabDao::Reset; });
}
