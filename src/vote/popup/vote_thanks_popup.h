// A word of thanks. The popup in which the reader chose the tickets closes with it.
#pragma once

#include "platform/ui/ui.h"

class VoteThanksPopup : public Component {
public:
    static void Open();
    void OnClose();
};
