// Popup that offers to use a beginner's ticket, which gives an hour of unlimited reading. After a chapter, it
// can also open the next one.
#pragma once

#include "platform/ui/ui.h"

class BeginnerTicketUsePopup : public Component {
public:
    struct Ticket {
        int mGetItemId = 0;          // the ticket's ID
        int hours = 0, minutes = 0;  // time left to use the ticket
    };
    static void Show(const Ticket& ticket, std::function<void()> closed);

    // Uses the ticket, which starts an hour of unlimited reading. False if that failed; the reader has been
    // told.
    static Task<bool> Using(int mGetItemId);

    void OnUseButton();
    void OnUseAndReadButton();
    void OnCancelButton();  // closes the introduction or, if it isn't open, the popup

private:
    void ShowPopup(const Ticket& ticket);
    void ShowTicket();
    Task<> UseTicket(bool readsOn);
    void StartNextChapter();

    Ticket ticket_;
};
