// The monthly plans: those to join, and what the reader has of theirs. The server's switches say which plans
// there are: an old one alone, one more with a bonus, or two of those.
#pragma once

#include "shop/popup/shop_list.h"

class MemberCard;

class PlanList : public ShopList {
public:
    void OnRestore();
    void OnPolicyButton();
    void OnPrivacyPolicyButton();

    bool isOffer = false;  // outside the shop: only what can be joined, and only plans with a bonus

protected:
    void Build() override;

private:
    struct Offer {
        const char *name, *buy;  // buy: the button's text, with a place for the price
        std::string caution, guidePage, balloon;
        int months = 0;  // that the reader has had it
    };

    void BuildOldPlan();
    void BuildTwoPlans();
    void BuildCustomPlans();
    void BuildOffer();  // of the one plan with a bonus
    void AddPlan(const PlanDto& plan, const Offer& offer);
    void AddPlanWithBonus(PlanDto plan);
    void AddCustomMember(int itemId, const char* name);
    void AddNormalMember(int months, const std::string& endDate, bool showsBirthday);
    void AddNewMember();
    void AddBonusCard(int itemId);

    Object& Add(const char* base) const;
    void AddText(const std::string& text) const;
    void AddLink(const std::string& page, const std::string& caption) const;
    void AddPicture(const std::string& url, const std::string& page) const;

    void AddBonuses(const MemberCard& card, int itemId, BonusKind inForce);
    void Change(const PlanBonusDto& bonus, BonusKind inForce, int itemId);
    Task<> RestoreTask();

    std::map<int, BonusKind> changed_;  // by plan, in this popup; 0 where there is one with a bonus only
};
