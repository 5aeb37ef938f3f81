// One challenge that the reader has cleared with their last story, and what it brought.
#pragma once

#include "platform/ui/ui.h"
#include "state/user/user_records.h"

class ChallengeClearPopup : public Component {
public:
    void ShowPopup(const ChallengeClearDto& cleared);
    void ClosePopup();
};
