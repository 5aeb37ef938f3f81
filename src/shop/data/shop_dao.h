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
        unlimitedTicket,  // a ticket for unlimited reading
        loginBonusPoint,  // points delivered over several days
        loginBonusHeart,  // hearts delivered over several days
        googlePlayPoint,  // points from the Google Play store
    };

    // Loads the data. If the call fails, the old data stays, and the reader has been told.
    static Task<> Using();
    static const ShopDao& Data();     // the data that was loaded last
    static void AddPayment(int yen);  // adds to the month's total, until the next reply has the new total

    // Packs of points, and packs of hearts.
    std::vector<PackDto> pointItemList, heartItemList;
    std::vector<TicketDto> unlimitedTicketItemList;            // tickets for unlimited reading
    std::vector<PlanDto> subscribeItemList;                    // monthly plans
    std::vector<PlanBonusDto> newSubscriptionSelectInfo;       // bonuses that the plans offer
    std::vector<HeldPlanDto> userSubscribeInfo;                // plans that the reader has
    std::optional<BeginnerItemDto> subscribeBeginnerItemInfo;  // extra bonus for joining a plan now
    int monthTotalPayment = 0;                                 // yen that the reader has spent this month
    int invalidMemberStoryTicketNum = 0;  // story tickets that expire at the next renewal
    int continuedBonus = 0;               // 1: the reader gets an extra bonus for keeping their plan
    int subscribeSelect = 0;  // the reader's BonusKind, for servers with only one plan that has a bonus
    bool subscribeBalloonFlag = false;  // the plans' tab may have a mark that advertises plans
    std::string bonusItemName;          // name of the bonus items that come with packs
    // When the normal plan and the custom plan renew.
    std::string subscriptionEndDate, newSubscriptionEndDate;

    // URLs of web pages; empty if there is none. Torihiki and Kessai are the laws that require information
    // about the seller and about prepaid money.
    std::string beginerHelpUrl, subscribeHelpUrl, torihikiHouUrl, kessaiHouUrl, pointHelpUrl, heartHelpUrl;
    // howTo…, what…: explain monthly plans. old…: explains the normal plan. new…: offers its members the
    // custom plan.
    std::string howToSubscribeUrl, whatSubscribeUrl, oldSubscribeGuideUrl, newSubscribeNoticeUrl;
    // In this order: about the cheaper and the more expensive custom plan, the normal plan, and the VIP room
    // for members.
    std::string newLowPlanGuideUrl, newHighPlanGuideUrl, oldPlanGuideUrl, viproomDetailUrl;
    // In this order: advertises monthly plans; explains the bonus items; explains the tickets.
    std::string subscribeAppealUrl, bonusItemUrl, unlimitedTicketHelpUrl;
    // Paths or URLs of pictures, in this order: for a shop without tickets; advertises the custom plan;
    // describes the normal plan.
    std::string unlimitedTicketNoItemName, newSubscribeAnnounceImage, shopPlanInfoImgUrl;

    const HeldPlanDto* FindHeldPlan(int itemId) const;  // null if the reader doesn't have this plan
    std::string GetNormalPlanEndDate() const;  // end of the reader's normal plan; empty if they have none
    // Text that advertises buying this item on the web with a passport account; empty if there is none.
    static std::string getOuterSaleItemAppeal(int itemId);

private:
    bool Read(const Json::Value& data);       // reads the single fields; false if one is invalid
    void ReadLists(const Json::Value& data);  // reads the lists of items
};
