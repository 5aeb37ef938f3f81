// The questions around the bonus of a monthly plan: how the reader wants it, whether they are sure, and
// whether to have it otherwise from now on.
#pragma once

#include "shop/data/shop_items.h"

// Before a plan is bought. `joined` runs when that has happened, and these popups are closed.
class ShopSubscriptionSelectPopup : public Component {
public:
    static void Open(const PlanDto& plan, std::function<void()> joined);

private:
    void ShowPopup(const PlanDto& plan, std::function<void()> joined);
};

class ShopSubscriptionConfirmPopup : public Component {
public:
    void ShowPopup(const PlanDto& plan, const PlanBonusDto& bonus, std::function<void()> joined);
    void OnTapSubscribe();

private:
    Task<> OnTapSubscribeTask();

    PlanDto plan_;
    int selectId_ = 0;
    std::function<void()> joined_;
};

// `changed` runs when the server has taken the change.
class ShopSubscriptionChangeConfirmPopup : public Component {
public:
    using Changed = std::function<void(BonusKind)>;
    static void Open(const PlanBonusDto& bonus, BonusKind before, Changed changed);
    void OnTapChange();

private:
    Task<> SendSubscriptionSelectTask();

    int selectId_ = 0;
    Changed changed_;
};
