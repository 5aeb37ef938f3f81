// Shows the loading panel while a call is under way, and hides it when the call ends early, too.
#pragma once

#include "shell/popups/loading_panel.h"
#include "shell/popups/popup_panel.h"

class CallOverlay {
public:
    explicit CallOverlay(bool isWanted = true) : isWanted_(isWanted) {}
    ~CallOverlay() { Hide(); }
    CallOverlay(const CallOverlay&) = delete;

    void Show();
    // Like Show, but the panel comes back when another call has hidden it. It only gives way to popups that
    // open later, such as an error's.
    void Keep();
    void Hide();

private:
    Task<> ShowAgain();

    bool isWanted_;
    int popups_ = *PopupPanel::popupCount;  // that it may cover
    Ref<LoadingPanel> panel_;               // while it is shown
    TaskHandle keeping_;
};
