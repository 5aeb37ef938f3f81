// The shop's tab for monthly plans: those on sale, and the reader's own. The server's settings decide which
// plans exist: there may be an old plan without a bonus, and up to two newer plans with one.
#pragma once

#include "shop/popup/shop_list.h"

class PlanCard;

class PlanList : public ShopList {
public:
    void OnRestore();       // restores plans that the reader bought earlier
    void OnPolicyButton();  // shows the terms of use, not the privacy policy
    void OnPrivacyPolicyButton();

    bool showsOnlyBonusPlans = false;  // true outside the shop: only plans with a bonus are listed

protected:
    void Build() override;

private:
    // The contents of the card for a plan on sale.
    struct Offer {
        const char *name, *buyText;  // `buyText`: text of the button, with {0} for the price
        // Small print, the URL of a page with details, and the text in a balloon.
        std::string caution, guidePage, balloon;
        int months = 0;  // how long the reader has had the plan; 0 if they don't have it
    };

    void BuildOnlyOldPlan();      // lists the old plan, which has no bonus
    void BuildOldAndBonusPlan();  // lists the old plan, and one with a bonus
    void BuildTwoBonusPlans();    // lists two plans with a bonus, and in the shop also the old plan
    void BuildOneBonusPlan();     // outside the shop: lists the only plan with a bonus
    void AddPlan(const PlanDto& plan, const Offer& offer);  // adds a card with a button to buy the plan
    void AddPlanWithBonus(PlanDto plan);  // adds a card to buy the plan, and one with its bonuses
    // Adds a card for one of the two custom plans, which the reader has. `name`: the card's title.
    void AddOwnCustomPlan(int itemId, const char* name);
    // Adds a card for the normal plan, which the reader has.
    void AddOwnNormalPlan(int months, const std::string& endDate, bool showsBirthday);
    // Adds a card for the reader's plan with a bonus, if the shop has only one such plan. If it has two,
    // AddOwnCustomPlan adds the cards.
    void AddOwnBonusPlan();
    void AddBonusCard(int itemId);  // lists the plan's bonuses

    Object& AddRow(const char* base) const;  // adds a copy of the template `base`
    void AddSmallPrint(const std::string& text) const;
    // Adds a button that opens `page`.
    void AddLink(const std::string& page, const std::string& caption) const;
    // Adds a picture. A tap opens `page`, unless that is empty.
    void AddPicture(const std::string& url, const std::string& page) const;

    // Lists the bonuses on a card of the reader's own plan. `current`: the bonus that they have chosen.
    void AddBonuses(const PlanCard& card, int itemId, BonusKind current);
    // Asks whether to change to `bonus`.
    void OfferBonusChange(const PlanBonusDto& bonus, BonusKind current, int itemId);
    Task<> RestoreTask();  // asks the reader, then restores the plans

    // Bonuses that the reader has newly chosen, by plan ID. ID 0: the only plan with a bonus.
    std::map<int, BonusKind> changedBonuses_;
};
