/*
 * Compares points and hearts separately, so one can grow while the other has already changed.
 */
#include "shared/rewards/before_status.h"

#include "state/user/user_dao.h"

void BeforeStatusDto::AddGain(CurrencyAmount gain) const {
    if (User().freePoint == freePoint) EditUser().freePoint += gain.points;
    if (User().freeHeart == freeHeart) EditUser().freeHeart += gain.hearts;
}
