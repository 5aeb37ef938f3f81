// Shows the loading panel during a call. Its destructor hides the panel, also if the call is cancelled.
#pragma once

#include "shell/popups/loading_panel.h"
#include "shell/popups/popup_panel.h"

class CallOverlay {
public:
    explicit CallOverlay(bool isWanted = true) : isWanted_(isWanted) {}
    ~CallOverlay() { Hide(); }
    CallOverlay(const CallOverlay&) = delete;

    void Show();
    // Shows the panel, and shows it again whenever another call hides it. It stays hidden while a newer popup
    // is open, such as an error message.
    void KeepVisible();
    void Hide();

private:
    Task<> KeepVisibleTask();

    bool isWanted_;
    int popupsBefore_ = *PopupPanel::popupCount;  // number of popups that the panel may cover
    Ref<LoadingPanel> panel_;
    TaskHandle keepVisibleTask_;
};
