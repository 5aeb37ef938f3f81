// The shop's tab for monthly plans: those on sale, and the reader's own. The server's settings decide which
// plans exist: there may be an old plan without a bonus, and up to two newer plans with one.
#pragma once

#include "shop/popup/shop_list.h"

class PlanCard;  // a card that describes a plan

class PlanList : public ShopList {
public:
    void OnRestore();       // restores plans that the reader bought earlier
    void OnPolicyButton();  // shows the terms of use, not the privacy policy
    void OnPrivacyPolicyButton();

    bool showsOnlyBonusPlans = false;  // true outside the shop: only plans with a bonus are listed

protected:
    void Build() override;

private:
    // What the card of a plan on sale shows.
    struct Offer {
        const char *name, *buyText;  // `buyText`: text of the button, with {0} for the price
        // Small print, the URL of a page with details, and the text in a balloon.
        std::string caution, guidePage, balloon;
        int months = 0;  // how long the reader has had the plan; 0 if they don't have it
    };

    void BuildOnlyOldPlan();      // fills the list if there is only the plan without a bonus
    void BuildOldAndBonusPlan();  // fills it if there is one plan without and one with a bonus
    void BuildTwoBonusPlans();    // fills it if there are two plans with a bonus
    void BuildOneBonusPlan();     // fills it outside the shop, if there is one plan with a bonus
    void AddPlan(const PlanDto& plan, const Offer& offer);  // adds a card with a button to buy the plan
    void AddPlanWithBonus(PlanDto plan);                    // adds such a card, and lists the plan's bonuses
    // These three add cards for the plans that the reader has. Custom plan: one of two plans with a bonus.
    // Bonus plan: the only one. The normal plan has no bonus. `name`: the card's title.
    void AddOwnCustomPlan(int itemId, const char* name);
    void AddOwnNormalPlan(int months, const std::string& endDate, bool showsBirthday);
    void AddOwnBonusPlan();
    void AddBonusCard(int itemId);  // lists the plan's bonuses

    Object& AddRow(const char* base) const;             // adds a row made from this template
    void AddSmallPrint(const std::string& text) const;  // adds small print
    // Adds a button that opens `page`.
    void AddLink(const std::string& page, const std::string& caption) const;
    // Adds a picture that opens `page`.
    void AddPicture(const std::string& url, const std::string& page) const;

    // Lists the bonuses on a card of the reader's own plan. `current`: the bonus that they have chosen.
    void AddBonuses(const PlanCard& card, int itemId, BonusKind current);
    // Asks whether to change to `bonus`.
    void OfferBonusChange(const PlanBonusDto& bonus, BonusKind current, int itemId);
    Task<> RestoreTask();  // restores earlier plans, for OnRestore()

    // Bonuses that the reader has chosen in this popup, by plan ID; ID 0 if only one plan has a bonus.
    std::map<int, BonusKind> changedBonuses_;
};
