// Shows the loading panel while a call is under way, and hides it when the call ends early, too.
#pragma once

#include "shell/loading/loading_panel.h"

class CallOverlay {
public:
    explicit CallOverlay(bool isWanted = true) : isWanted_(isWanted) {}
    ~CallOverlay() { Hide(); }
    CallOverlay(const CallOverlay&) = delete;

    void Show();
    // The same for what nobody should be left without a sign of: it comes back when another call has hidden
    // it, but never over a popup that has opened since, such as an error's.
    void Keep();
    void Hide();

private:
    bool isWanted_;
    Ref<LoadingPanel> panel_;  // while it is shown
    TaskHandle keeping_;
};
