// What the two popups of a running ticket share: its name, the time that is left, and what happens when it
// has ended.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/ui.h"

class TicketPopup : public Component {
protected:
    void OnUpdate() override;

    // After a call, which has brought the ticket's state. False: it has ended. The popup is closed then, and
    // the reader has been told.
    Task<bool> ShowTicket();
    Object& Sheet() const { return *Host().Child("Sheet"); }

private:
    Countdown left_;
};
