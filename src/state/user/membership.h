// What a reader's monthly plan means for prices.
#pragma once

#include "state/master/function_dao.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace Membership {

// All new plans are there, and count in place of the older ones.
inline bool AreNewPlansOn() {
    const auto& functions = FunctionDao::Singleton();
    return functions.isEnableNewSubscription() && functions.isEnableNewSubscriptionHighPlan();
}

// Since when they have been a member; 0 for those who aren't.
inline int Months() {
    return AreNewPlansOn() ? User().normalSubscribeContinueCount : User().subscriptionContinuedMonths;
}

inline bool HasCustomPlan() {
    return User().GetCustomPlanCountByItemId(MasterDao::getCustomLowPlanItemId()) > 0 ||
           User().GetCustomPlanCountByItemId(MasterDao::getCustomHighPlanItemId()) > 0;
}

}  // namespace Membership
