// Monthly plans: each month brings its points, hearts and story tickets, whether the reader comes or not.
#pragma once

#include "sample/server/readers/shop_orders.h"

namespace Sample {

struct HeldPlan {
    int itemId = 0, type = 0;  // type: 1 the normal one, 2 one with a bonus
    int months = 0;
    DateTime renewal;  // the next one
};
std::vector<HeldPlan> HeldPlans(const Request& request);
bool HasPlan(const User& user, const Catalogue& catalogue);
bool IsMember(const Request& request);
bool IsHeld(const User& user, std::string_view order);

// What a month of a plan brings. The first one comes with the purchase.
void BringMonth(Request& request, const ShopItem& plan);
void RenewPlans(Request& request);  // for the months that have begun since the last call
void EndPlans(Request& request);

inline constexpr char kPlanBonus[] = "月額プランの特典";  // under which it is booked
struct PlanGain {
    int points = 0, hearts = 0;
};
PlanGain GainOf(const User& user, int planItemId);  // by the bonuses of all its months
int BonusKind(const User& user, int planItemId);    // 1 points, 2 both, 3 hearts; 0 when none was chosen
// Of all months that were ever paid, without those used.
int StoryTickets(const User& user, const Catalogue& catalogue);
void UseStoryTicket(Request& request, int story);

}  // namespace Sample
