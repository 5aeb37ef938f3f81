#include "home/ranking/ranking_dao.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"

namespace {
const AtStart bindings([] { upperFloors->ResetRankings = RankingTabDao::Reset; });
}
