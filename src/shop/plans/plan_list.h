// The shop's tab for monthly plans: those on sale, and the reader's own. The server's settings decide which
// plans exist: there may be an old plan without a bonus, and up to two newer plans with one.
#pragma once

#include "shop/popup/shop_list.h"

class MemberCard;

class PlanList : public ShopList {
public:
    void OnRestore();
    void OnPolicyButton();
    void OnPrivacyPolicyButton();

    bool showsOnlyBonusPlans = false;  // true outside the shop: only plans with a bonus are listed

protected:
    void Build() override;

private:
    struct Offer {
        const char *name, *buyText;  // `buyText`: text of the button, with {0} for the price
        std::string caution, guidePage, balloon;
        int months = 0;  // how long the reader has had the plan; 0 if they don't have it
    };

    void BuildOldPlan();
    void BuildTwoPlans();
    void BuildCustomPlans();
    void BuildOneBonusPlan();  // for servers with only one plan that has a bonus
    void AddPlan(const PlanDto& plan, const Offer& offer);
    void AddPlanWithBonus(PlanDto plan);
    // These three add cards for the plans that the reader has. `name` is the card's title.
    void AddOwnCustomPlan(int itemId, const char* name);
    void AddOwnNormalPlan(int months, const std::string& endDate, bool showsBirthday);
    void AddOwnNewPlan();
    void AddBonusCard(int itemId);  // lists the plan's bonuses

    Object& AddRow(const char* base) const;  // adds a row made from this template
    void AddText(const std::string& text) const;
    void AddLink(const std::string& page, const std::string& caption) const;
    void AddPicture(const std::string& url, const std::string& page) const;

    void AddBonuses(const MemberCard& card, int itemId, BonusKind current);
    void OfferBonusChange(const PlanBonusDto& bonus, BonusKind current, int itemId);
    Task<> RestoreTask();

    // Chosen in this popup, by plan ID; ID 0 if only one plan has a bonus.
    std::map<int, BonusKind> changedBonuses_;
};
