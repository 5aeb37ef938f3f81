// What the server last said of the shop: ShopDao::Data().pointItemList. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "shop/data/shop_items.h"

struct ShopDao {
    enum ItemType {
        point = 1,
        subscribe,
        heart,
        unlimitedTicket,
        loginBonusPoint,
        loginBonusHeart,
        googlePlayPoint,
    };

    // Without success what was known before stays, and the reader has been told why.
    static Task<> Using();
    static const ShopDao& Data();
    static void AddPayment(int yen);  // until the server says the month's total anew

    std::vector<PackDto> pointItemList, heartItemList;
    std::vector<TicketDto> unlimitedTicketItemList;
    std::vector<PlanDto> subscribeItemList;
    std::vector<PlanBonusDto> newSubscriptionSelectInfo;
    std::vector<HeldPlanDto> userSubscribeInfo;
    std::optional<BeginnerItemDto> subscribeBeginnerItemInfo;
    int monthTotalPayment = 0;            // yen
    int invalidMemberStoryTicketNum = 0;  // tickets for stories that end with the next renewal
    int continuedBonus = 0;
    int subscribeSelect = 0;  // BonusKind, where there is one plan with a bonus
    bool subscribeBalloonFlag = false;
    std::string bonusItemName;
    std::string subscriptionEndDate, newSubscriptionEndDate;

    // Pages; empty where there is none.
    std::string beginerHelpUrl, subscribeHelpUrl, torihikiHouUrl, kessaiHouUrl, pointHelpUrl, heartHelpUrl;
    std::string howToSubscribeUrl, whatSubscribeUrl, oldSubscribeGuideUrl, newSubscribeNoticeUrl;
    std::string newLowPlanGuideUrl, newHighPlanGuideUrl, oldPlanGuideUrl, viproomDetailUrl;
    std::string subscribeAppealUrl, bonusItemUrl, unlimitedTicketHelpUrl;
    // Pictures.
    std::string unlimitedTicketNoItemName, newSubscribeAnnounceImage, shopPlanInfoImgUrl;

    const HeldPlanDto* FindHeldPlan(int itemId) const;  // null when the reader doesn't have it
    std::string GetNormalPlanEndDate() const;
    // What the passport service says of an item that it sells, too.
    static std::string getOuterSaleItemAppeal(int itemId);

private:
    bool Read(const Json::Value& data);
    void ReadLists(const Json::Value& data);
};
