// The upper part of the shop: what the reader has, and what of it expires soon.
#pragma once

#include "platform/ui/ui.h"
#include "state/user/countdown.h"

class ShopHeader : public Component {
public:
    void Show();  // what the server last said

protected:
    void OnUpdate() override;

private:
    void ShowBalances() const;
    void ShowExpiry() const;
    void ShowTicket();
    void ShowPlans() const;
    void SetLine(const char* name, const std::string& text) const;

    Countdown ticket_;
};
