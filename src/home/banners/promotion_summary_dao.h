// The server's list of current promotions, all shown on one page. It is loaded again whenever the page opens.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

// A promotion, with its banner.
struct PromotionSummaryDto : Json::Record {
    int homeAnnounceBannerId = Needed("habid");
    int homeLayoutId = Needed("hlid");  // id of the home's block with the banner
    std::string imageFileName = Needed("img");
    int actionType = Needed("type");          // what a tap opens: a BannerActions::Action
    std::string actionData = Needed("data");  // what the action opens: a name, an id or an address
    int bannerType = Needed("banner_type");   // not used by the app
    std::string startDate = Needed("start_date");

    std::string ImageFileName() const;  // URL of the picture
};

struct PromotionSummaryDao {
    using List = std::vector<PromotionSummaryDto>;

    List campaignLastDayList;  // promotions that end today
    // The other promotions, by category.
    List campaignSaleList, campaignCampaignList, campaignVipEventList, campaignNewsList;
    std::string headerImgFileName;  // path of the picture above the list, on the picture server; may be empty

    static Task<> Using();  // loads the list again
};
const PromotionSummaryDao& PromotionSummary();
