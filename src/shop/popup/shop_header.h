// The top of the shop: the reader's points, hearts, ticket and plans, and what expires soon.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/ui.h"

class ShopHeader : public Component {
public:
    void Show();  // shows the server's latest data

protected:
    void OnUpdate() override;

private:
    void ShowBalances() const;  // shows the reader's points and hearts
    void ShowExpiry() const;    // shows which points and hearts expire soon
    void ShowTicket();          // shows how long the reader's ticket still runs
    void ShowPlans() const;     // shows which plans the reader has
    // Sets a line's text. Does nothing if the header has no such line.
    void SetLine(const char* name, const std::string& text) const;

    Countdown ticketCountdown_;  // until the reader's ticket ends
};
