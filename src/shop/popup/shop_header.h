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
    void ShowBalances() const;
    void ShowExpiry() const;
    void ShowTicket();
    void ShowPlans() const;
    void SetLine(const char* name, const std::string& text) const;

    Countdown ticketCountdown_;
};
