// Popup that says what the reader has received from the gift box.
#pragma once

#include "platform/ui/ui.h"

class GiftGetPopup : public Component {
public:
    static void Open(int points, int hearts);
};
