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
    // Like Show, but shows the panel again if another call hides it. The panel stays hidden while a newer
    // popup is open, such as an error message.
    void KeepVisible();
    void Hide();

private:
    Task<> ShowAgain();  // shows the panel whenever another call has hidden it

    bool isWanted_;  // if false, the panel is never shown
    // Number of popups that were open when this object was created. The panel may cover these, but no newer
    // ones.
    int popupsBefore_ = *PopupPanel::popupCount;
    Ref<LoadingPanel> panel_;  // set from Show until Hide
    TaskHandle keepVisibleTask_;
};
