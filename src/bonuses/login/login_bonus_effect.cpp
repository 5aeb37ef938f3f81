// The animation that greets the reader on the first day of a series of login bonuses, before the card with
// the day's bonus opens.

#include "bonuses/login/present_card.h"
#include "platform/scene/component.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"

namespace {

class LoginBonusEffect : public Component, public OpeningEffect {
public:
    void Anim_End() {
        // Not ClosePopup(): the reader may have opened a popup above this one.
        CommonPopupManager::Close(Host());
        if (const auto action = std::exchange(onAnimationEnd, {})) action();
    }
};

const auto type =
    ComponentType<LoginBonusEffect>("LoginBonusEffect").Method("Anim_End", &LoginBonusEffect::Anim_End);

}  // namespace
