// Popup that thanks the reader for a vote. VotePopup closes together with it.
#pragma once

#include "platform/ui/ui.h"

class VoteThanksPopup : public Component {
public:
    static void Open();
    void OnClose();
};
