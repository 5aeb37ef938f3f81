// Says what came out of the gift box.
#pragma once

#include "platform/ui/ui.h"

class GiftGetPopup : public Component {
public:
    static void Open(int points, int hearts);
};
