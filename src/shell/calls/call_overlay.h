// Shows the loading panel during a call. Its destructor hides the panel, also if the call is cancelled.
#pragma once

#include "shell/popups/loading_panel.h"
#include "shell/popups/popup_panel.h"

class CallOverlay {
public:
    explicit CallOverlay(bool isWanted = true) : isWanted_(isWanted) {}
    ~CallOverlay() { Hide(); }
    CallOverlay(const CallOverlay&) = delete;

    void Show();  // shows the loading panel
    // Like Show, but the panel appears again if another call hides it. It stays hidden while a popup is open
    // that has opened since this object was created, such as an error message.
    void KeepVisible();
    void Hide();  // hides the loading panel

private:
    Task<> ShowAgain();  // shows the panel whenever another call has hidden it

    bool isWanted_;  // if false, the panel is never shown
    // Number of popups that were open before. The panel may cover these, but no newer ones.
    int popupsBefore_ = *PopupPanel::popupCount;
    Ref<LoadingPanel> panel_;     // set from Show until Hide
    TaskHandle keepVisibleTask_;  // runs ShowAgain
};
