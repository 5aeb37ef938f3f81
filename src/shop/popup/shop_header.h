// The top of the shop: the reader's points, hearts, ticket and plans, and what expires soon.
#pragma once

#include "platform/ui/ui.h"

class ShopHeader : public Component {
public:
    void ShowPlans() const;  // call it when the shop's data has been loaded

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void ShowBalances() const;
    void SetLine(const char* name, const std::string& text) const;
};
