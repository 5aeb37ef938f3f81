// Base class of the two popups for a running ticket. It shows the ticket's name and remaining time. After the
// ticket's end, it closes as soon as another popup covers it.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/ui.h"

class TicketPopup : public Component {
protected:
    void OnUpdate() override;

    // Shows the ticket. Call it after a server call, which updates the ticket's state. False if the ticket
    // has ended: then the popup has closed, and the reader is told.
    Task<bool> ShowTicket();
    Object& Sheet() const { return *Host().Child("Sheet"); }

private:
    Countdown timeLeft_;
};
