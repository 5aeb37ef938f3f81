// The shop's tab for monthly plans: those on sale, and the reader's own. The server's settings decide which
// plans exist: there may be an old plan without a bonus, and up to two newer plans with one.
#pragma once

#include "shop/popup/shop_list.h"

class PlanCard;

class PlanList : public ShopList {
public:
    void OnRestore();
    void OnPolicyButton();  // shows the terms of use, not the privacy policy
    void OnPrivacyPolicyButton();

    bool showsOnlyBonusPlans = false;  // true outside the shop

protected:
    void Build() override;

private:
    struct Offer {
        const char *name, *buyText;  // `buyText`: text of the button, with {0} for the price
        std::string caution, guidePage, balloon;
        int months = 0;  // how long the reader has had the plan; 0 if they don't have it
    };

    void BuildOnlyOldPlan();
    void BuildOldAndBonusPlan();
    void BuildTwoBonusPlans();
    void BuildOneBonusPlan();  // only outside the shop
    void AddPlan(const PlanDto& plan, const Offer& offer);
    void AddPlanWithBonus(PlanDto plan);
    void AddOwnCustomPlan(int itemId, const char* name);
    void AddOwnNormalPlan(int months, const std::string& endDate, bool showsBirthday);
    // Adds a card for the reader's plan with a bonus, if the shop has only one such plan. If it has two,
    // AddOwnCustomPlan adds the cards.
    void AddOwnBonusPlan();
    void AddBonusCard(int itemId);

    Object& AddRow(const char* templateName) const;
    void AddSmallPrint(const std::string& text) const;
    void AddLink(const std::string& page, const std::string& caption) const;
    // A tap opens `page`, unless that is empty.
    void AddPicture(const std::string& url, const std::string& page) const;

    void AddBonuses(const PlanCard& card, int itemId, BonusKind current);
    void OfferBonusChange(const PlanBonusDto& bonus, BonusKind current, int itemId);
    Task<> RestoreTask();

    // Bonuses that the reader has newly chosen, by plan ID. ID 0: the only plan with a bonus.
    std::map<int, BonusKind> changedBonuses_;
};
