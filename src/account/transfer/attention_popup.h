// The server saw the account on another device last: its reader says whether they go on with it here.
#pragma once

#include "platform/ui/ui.h"

class AttentionPopup : public Component {
public:
    void TransferButton();
    void OnCloseButton();

private:
    Task<> TakeAccount();

    bool isBusy_ = false;
};
