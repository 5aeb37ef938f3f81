// Fills the shop's tab for plans, depending on the plans that are on sale and those that the reader has.
#include "platform/device/date_time.h"
#include "shop/data/shop_dao.h"
#include "shop/plans/plan_list.h"
#include "shop/texts.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

// Says how much more the first month brings for readers who join soon; empty without such an offer.
std::string BeginnerText(const std::string& amount) {
    const auto& info = ShopDao::Data().subscribeBeginnerItemInfo;
    const auto now = info ? Dates::Parse(info->serverTime) : std::nullopt;
    const auto end = info ? Dates::Parse(info->endTime) : std::nullopt;
    if (!now || !end || *end < *now) return "";
    const auto days = std::chrono::floor<std::chrono::days>(*end - *now).count();
    return days < 1 ? fmt::format(Message::ShopSubscribePlanLimitedItemLabelWithin24Hours, amount)
                    : fmt::format(Message::ShopSubscribePlanLimitedItemLabel, days, amount);
}

}  // namespace

void PlanList::BuildOnlyOldPlan() {
    const ShopDao& shop = ShopDao::Data();
    const int months = User().subscriptionContinuedMonths;
    const bool isSmall = Screen().IsSmall();
    const auto plan = std::ranges::find(shop.subscribeItemList, SubscribeItemType::OLD, &PlanDto::type);
    if (months > 0) {
        AddOwnNormalPlan(months, shop.subscriptionEndDate, true);
        if (!isSmall) AddLink(shop.howToSubscribeUrl, Message::ShopHowToSubscrive);
    } else if (plan != shop.subscribeItemList.end()) {
        AddPlan(*plan, {Message::ShopMemberInfoOldHeader, Message::ShopCourseAdmission});
    }
    if (months > 0 && !isSmall) return;
    AddPicture(shop.shopPlanInfoImgUrl, "");
    AddSmallPrint(Message::ShopSubscribeMessage);
}

void PlanList::BuildOldAndBonusPlan() {
    const ShopDao& shop = ShopDao::Data();
    const int normal = User().subscriptionContinuedMonths, custom = User().newSubscriptionContinuedMonths;
    const bool isSmall = Screen().IsSmall();
    if (normal < 1 && custom < 1 && !isSmall) AddLink(shop.whatSubscribeUrl, Message::ShopHowToSubscrive);
    if (normal > 0 && custom < 1 && !isSmall)
        AddPicture(shop.newSubscribeAnnounceImage, shop.newSubscribeNoticeUrl);
    if (custom > 0) AddOwnBonusPlan();
    if (normal > 0) AddOwnNormalPlan(normal, shop.subscriptionEndDate, true);
    // The server may list more plans than are on sale: use the first normal plan, and the last of all
    // remaining plans.
    const PlanDto *normalPlan = nullptr, *customPlan = nullptr;
    for (const PlanDto& plan : shop.subscribeItemList) {
        if (plan.type == SubscribeItemType::OLD && !normalPlan)
            normalPlan = &plan;
        else
            customPlan = &plan;
    }
    // In the large shop, members of the normal plan can tap a picture to join the custom plan, so the list
    // doesn't show that plan again.
    if (customPlan && custom < 1 && (isSmall || normal < 1)) AddPlanWithBonus(*customPlan);
    if (normalPlan && normal < 1)
        AddPlan(*normalPlan,
                {Message::ShopMemberInfoOldHeader, Message::ShopCourseAdmissionOld,
                 Message::ShopSubscriptionOldPlanCaution, isSmall ? "" : shop.oldSubscribeGuideUrl});
    if ((normal > 0 || custom > 0) && !isSmall)
        AddLink(shop.howToSubscribeUrl, Message::ShopDescriptionSubscrive);
}

// If the server lists no plan with a bonus, the button to join is disabled.
void PlanList::BuildOneBonusPlan() {
    const ShopDao& shop = ShopDao::Data();
    AddLink(shop.whatSubscribeUrl, Message::ShopHowToSubscrive);
    const auto plan = std::ranges::find(shop.subscribeItemList, SubscribeItemType::NEW, &PlanDto::type);
    AddPlanWithBonus(plan == shop.subscribeItemList.end() ? PlanDto() : *plan);
}

void PlanList::AddPlanWithBonus(PlanDto plan) {
    plan.type = SubscribeItemType::NEW;
    AddBonusCard(plan.itemId);
    AddPlan(plan, {Message::ShopSubscriptionSelectHead, Message::ShopCourseAdmissionNew,
                   Message::ShopSubscriptionNewPlanCaution});
}

void PlanList::BuildTwoBonusPlans() {
    const ShopDao& shop = ShopDao::Data();
    const int lowId = MasterDao::getCustomLowPlanItemId(), highId = MasterDao::getCustomHighPlanItemId();
    const int low = User().GetCustomPlanCountByItemId(lowId),
              high = User().GetCustomPlanCountByItemId(highId);
    const int normal = User().normalSubscribeContinueCount;
    if (!showsOnlyBonusPlans) {
        if (low > 0) AddOwnCustomPlan(lowId, Message::ShopMemberInfoNewLowHeader);
        if (high > 0) AddOwnCustomPlan(highId, Message::ShopMemberInfoNewHighHeader);
        if (normal > 0) AddOwnNormalPlan(normal, shop.GetNormalPlanEndDate(), false);
    }
    const auto& beginner = shop.subscribeBeginnerItemInfo;
    bool sellsNormal = !showsOnlyBonusPlans;  // false once a normal plan has been added
    for (const PlanDto& plan : shop.subscribeItemList) {
        if (plan.type == SubscribeItemType::OLD) {
            if (std::exchange(sellsNormal, false))
                AddPlan(plan, {Message::ShopMemberInfoOldHeader, Message::ShopPlanInfoBuyButton2, "",
                               shop.oldPlanGuideUrl, "", normal});
            continue;
        }
        if (showsOnlyBonusPlans) AddBonusCard(plan.itemId);
        if (plan.itemId == lowId) {
            AddPlan(plan, {Message::ShopMemberInfoNewLowHeader, Message::ShopPlanInfoBuyButton2, "",
                           shop.newLowPlanGuideUrl, beginner ? BeginnerText(beginner->lowPlanYen) : "", low});
        } else if (plan.itemId == highId) {
            AddPlan(plan,
                    {Message::ShopMemberInfoNewHighHeader, Message::ShopPlanInfoBuyButton2, "",
                     shop.newHighPlanGuideUrl, beginner ? BeginnerText(beginner->highPlanYen) : "", high});
        }
    }
    AddSmallPrint(Message::ShopSubscribeCaution);
    if (!showsOnlyBonusPlans) AddLink(shop.viproomDetailUrl, Message::ShopPlanInfoViproomDetail);
}
