#include "bonuses/login/login_bonus_effect.h"

#include "platform/scene/types.h"
#include "shell/popups/common_popup_manager.h"

void LoginBonusEffect::Anim_End() {
    CommonPopupManager::Close(Host());  // the reader may have opened something above it
    if (const auto action = std::exchange(onAnimationEnd, {})) action();
}

static const auto type =
    ComponentType<LoginBonusEffect>("LoginBonusEffect").Method("Anim_End", &LoginBonusEffect::Anim_End);
