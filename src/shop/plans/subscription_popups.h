// Popups for the bonus of a monthly plan: to choose it, to confirm the choice, and to change it later.
#pragma once

#include "shop/data/shop_items.h"

// Asks which bonus the reader wants, before they buy the plan. `joined` runs after the purchase, when these
// popups have closed.
class ShopSubscriptionSelectPopup : public Component {
public:
    static void Open(const PlanDto& plan, std::function<void()> joined);

private:
    void ShowPopup(const PlanDto& plan, std::function<void()> joined);
};

// Asks the reader to confirm the bonus, and then sells the plan.
class ShopSubscriptionConfirmPopup : public Component {
public:
    void ShowPopup(const PlanDto& plan, const PlanBonusDto& bonus, std::function<void()> joined);
    void OnTapSubscribe();

private:
    Task<> OnTapSubscribeTask();

    PlanDto plan_;
    int bonusId_ = 0;
    std::function<void()> joined_;
};

// Asks whether to change the bonus of a plan. `changed` gets the bonus that the server has stored. It isn't
// called if the reply omits the bonus.
class ShopSubscriptionChangeConfirmPopup : public Component {
public:
    using ChangedCallback = std::function<void(BonusKind)>;
    // `bonus`: the new bonus. `before`: the current kind of bonus.
    static void Open(const PlanBonusDto& bonus, BonusKind before, ChangedCallback changed);
    void OnTapChange();

private:
    Task<> SendSubscriptionSelectTask();

    int bonusId_ = 0;
    ChangedCallback changed_;
};
