// A character has something to say, told as a short story: the reader hears it now, or keeps it for later.
#pragma once

#include "platform/ui/ui.h"

class MyRoomCompelMessagePopup : public Component {
public:
    void OnPlayButton();
    void OnSkipButton();

protected:
    void OnCreate() override { SetLayout(); }

private:
    void SetLayout();
};
