// The reader's subscription plan.
#pragma once

#include "state/master/function_dao.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace Membership {

// True if the server has enabled all new plans. They then replace the older ones.
inline bool AreNewPlansOn() {
    const auto& functions = FunctionDao::Singleton();
    return functions.isEnableNewSubscription() && functions.isEnableNewSubscriptionHighPlan();
}

// For how many months the normal plan has run; 0 if the reader doesn't have it.
inline int NormalPlanMonths() {
    return AreNewPlansOn() ? User().normalSubscribeContinueCount : User().subscriptionContinuedMonths;
}

inline bool HasCustomPlan() {
    return User().GetCustomPlanCountByItemId(MasterDao::getCustomLowPlanItemId()) > 0 ||
           User().GetCustomPlanCountByItemId(MasterDao::getCustomHighPlanItemId()) > 0;
}

}  // namespace Membership
