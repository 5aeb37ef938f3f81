/*
 * Runs the waiting action when the animation ends.
 */
#include "rewards/bonuses/login/login_bonus_effect.h"

#include "platform/scene/types.h"

void LoginBonusEffect::Anim_End() {
    // The field is emptied before the call, so a second Anim_End does nothing.
    if (const auto action = std::exchange(onAnimationEnd, {})) action();
}

static const auto type =
    ComponentType<LoginBonusEffect>("LoginBonusEffect").Method("Anim_End", &LoginBonusEffect::Anim_End);
