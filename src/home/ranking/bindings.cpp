/*
 * Lets code outside the rankings reset them through featureHooks.
 */
#include "home/ranking/ranking_dao.h"
#include "platform/at_start.h"
#include "shell/resident/feature_hooks.h"

namespace {
const AtStart bindings([] { featureHooks->ResetRankings = RankingTabDao::Reset; });
}
