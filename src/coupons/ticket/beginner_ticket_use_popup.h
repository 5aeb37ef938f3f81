// Offers a beginner's ticket, with which the reader reads everything for an hour: to use now or to keep.
// After a chapter it leads on to the next one.
#pragma once

#include "platform/ui/ui.h"

class BeginnerTicketUsePopup : public Component {
public:
    struct Ticket {
        int mGetItemId = 0;
        int hours = 0, minutes = 0;  // until it can't be used any more
    };
    static void Show(const Ticket& ticket, std::function<void()> closed);

    // The ticket's hour begins. False: it hasn't, and the reader has been told why.
    static Task<bool> Using(int mGetItemId);

    void OnUseButton();
    void OnUseAndReadButton();
    void OnCancelButton();

private:
    void ShowPopup(const Ticket& ticket);
    void ShowTicket();
    Task<> UseTicket(bool readsOn);
    void ReadOn();

    Ticket ticket_;
};
