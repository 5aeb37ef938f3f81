// Monthly plans. Depending on the plan, each month gives points, hearts or story tickets, even if the reader
// doesn't open the app.
#pragma once

#include "sample/server/readers/shop_orders.h"

namespace Sample {

struct HeldPlan {
    int itemId = 0, type = 0;  // type: 1 normal, 2 with a bonus that the reader chooses
    int months = 0;            // number of months that have begun since the purchase
    DateTime renewal;          // start of the next month
};
std::vector<HeldPlan> HeldPlans(const Request& request);
bool HasPlan(const User& user, const Catalogue& catalogue);
bool HasPlan(const Request& request);
bool IsPlanRunning(const User& user, std::string_view order);  // `order`: id of the plan's order

// Gives the points and hearts of one month. The first month starts with the purchase.
void GrantPlanMonth(Request& request, const ShopItem& plan);
void RenewPlans(Request& request);   // adds the months that have begun since the last call
void CancelPlans(Request& request);  // ends all plans at once, not at the end of the month

inline constexpr char kPlanBonus[] = "月額プランの特典";  // a reason in the ledger
struct PlanGain {
    int points = 0, hearts = 0;
};
PlanGain TotalPlanGain(const User& user, int planItemId);
// The bonus that the reader has chosen: 1 points, 2 both, 3 hearts, 0 none yet.
int BonusKind(const User& user, int planItemId);
// The number of unused tickets from all months that were paid.
int CountStoryTickets(const User& user, const Catalogue& catalogue);
void UseStoryTicket(Request& request, int story);

}  // namespace Sample
