// Greets the reader on the first day of a series, before its card.
#pragma once

#include "bonuses/login.h"
#include "platform/ui/ui.h"

class LoginBonusEffect : public Component, public OpeningEffect {
public:
    void Anim_End();
};
