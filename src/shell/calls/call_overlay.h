// Shows the loading panel while a call is under way, and hides it when the call ends early, too.
#pragma once

#include "shell/loading/loading_panel.h"

class CallOverlay {
public:
    explicit CallOverlay(bool isWanted = true) : isWanted_(isWanted) {}
    ~CallOverlay() { Hide(); }
    CallOverlay(const CallOverlay&) = delete;

    void Show();
    void Hide();

private:
    bool isWanted_;
    Ref<LoadingPanel> panel_;  // while it is shown
};
