// The server's latest data about the shop, such as ShopDao::Data().pointItemList. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "shop/data/shop_items.h"

struct ShopDao {
    // The server's numbers for what readers can get in the shop.
    enum ItemType {
        point = 1,
        subscribe,  // a monthly plan
        heart,
        unlimitedTicket,
        loginBonusPoint,  // points delivered over several days
        loginBonusHeart,  // hearts delivered over several days
        googlePlayPoint,
    };

    // Loads the data. If the call fails, the old data stays, and the reader has been told.
    static Task<> Using();
    static const ShopDao& Data();
    static void AddPayment(int yen);  // adds a payment to monthTotalPayment

    std::vector<PackDto> pointItemList, heartItemList;
    std::vector<TicketDto> unlimitedTicketItemList;
    std::vector<PlanDto> subscribeItemList;
    std::vector<PlanBonusDto> newSubscriptionSelectInfo;
    std::vector<HeldPlanDto> userSubscribeInfo;
    std::optional<JoiningBonusDto> subscribeBeginnerItemInfo;
    int monthTotalPayment = 0;            // yen that the reader has spent this month
    int invalidMemberStoryTicketNum = 0;  // story tickets that expire at the next renewal
    int continuedBonus = 0;               // 1: the reader gets an extra bonus for keeping their plan
    int subscribeSelect = 0;              // the chosen BonusKind, if only one plan has a bonus
    bool subscribeBalloonFlag = false;    // the plans' tab may show a mark that advertises plans
    std::string bonusItemName;
    // subscriptionEndDate: when the normal plan renews; newSubscriptionEndDate: when the custom plan renews.
    std::string subscriptionEndDate, newSubscriptionEndDate;

    // URLs of web pages; empty if there is none. torihikiHouUrl, kessaiHouUrl: what the law requires to say
    // about the seller and about prepaid money.
    std::string beginerHelpUrl, subscribeHelpUrl, torihikiHouUrl, kessaiHouUrl, pointHelpUrl, heartHelpUrl;
    // newSubscribeNoticeUrl: offers the custom plan to members of the normal plan.
    std::string howToSubscribeUrl, whatSubscribeUrl, oldSubscribeGuideUrl, newSubscribeNoticeUrl;
    std::string newLowPlanGuideUrl, newHighPlanGuideUrl, oldPlanGuideUrl, viproomDetailUrl;
    std::string subscribeAppealUrl, bonusItemUrl, unlimitedTicketHelpUrl;
    // Pictures. unlimitedTicketNoItemName: path of the picture for a shop without tickets;
    // shopPlanInfoImgUrl: describes the normal plan.
    std::string unlimitedTicketNoItemName, newSubscribeAnnounceImage, shopPlanInfoImgUrl;

    const HeldPlanDto* FindHeldPlan(int itemId) const;  // null if the reader doesn't have this plan
    std::string GetNormalPlanEndDate() const;  // end of the reader's normal plan; empty if they have none
    // Text that advertises buying this item on the web with a passport account; empty if there is none.
    static std::string getOuterSaleItemAppeal(int itemId);

private:
    bool Read(const Json::Value& data);
    void ReadLists(const Json::Value& data);
};
