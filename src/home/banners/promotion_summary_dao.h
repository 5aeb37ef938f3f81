// What is going on just now, on one page: the server's list of promotions. Each load starts anew.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct PromotionSummaryDto : Json::Record {
    int homeAnnounceBannerId = Needed("habid");
    int homeLayoutId = Needed("hlid");
    std::string imageFileName = Needed("img");
    int actionType = Needed("type");  // BannerActions::Action
    std::string actionData = Needed("data");
    int bannerType = Needed("banner_type");
    std::string startDate = Needed("start_date");

    std::string ImageFileName() const;  // its address
};

struct PromotionSummaryDao {
    using List = std::vector<PromotionSummaryDto>;

    List campaignLastDayList;  // they end today
    List campaignSaleList, campaignCampaignList, campaignVipEventList, campaignNewsList;
    std::string headerImgFileName;  // below the server's address for pictures; empty without one

    static Task<> Using();
};
const PromotionSummaryDao& PromotionSummary();
