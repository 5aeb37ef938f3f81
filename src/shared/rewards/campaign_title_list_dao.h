// Campaigns, which give an item to a title's readers. The same reply also has the reader's coupons, and the
// date of the newest gift in their present box. Main thread only.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "state/user/reader_state.h"

struct CampaignTitleListDto : Json::Record {
    int campaignId = Needed("campaign_id");
    int titleId = Needed("title_id");
    std::string name = Needed("name");
    int enableFlag = Needed("enable_flag");    // 1: the campaign is running
    int releaseFlag = Needed("release_flag");  // 1: the reader has got the item
    std::string startDate = Needed("start_date");
    std::string endDate = Needed("end_date");
    std::string getDate = Needed("get_date");  // when the reader got the item

    bool IsObtained() const { return releaseFlag == 1; }
    // The reader can still get the item.
    bool IsRunning() const { return enableFlag == 1 && releaseFlag == 0; }
};

struct CampaignTitleListDao {
    struct Title {
        int id = 0;
        std::vector<CampaignTitleListDto> campaigns;
    };
    // A title, and the date of one of its campaigns. These dates can be compared as texts.
    struct TitleDate {
        int titleId = 0;
        std::string date;
    };
    enum class CampaignDate { NewestStart, NearestEnd };  // the dates by which lists sort titles

    // Loads the campaigns, unless they are loaded. If the call fails, the lists are empty.
    static Task<> Using();
    static void Reset();  // the next Using calls the server again

    // Titles with current campaigns, and titles from whose campaigns the reader has an item. Both are in the
    // server's order.
    std::vector<TitleDate> GetCurrentTitleList(CampaignDate dateOf) const;
    std::vector<TitleDate> GetHistoryTitleList() const;  // titles with the date of their newest item
    std::vector<CampaignTitleListDto> GetDtoCurrentList(int titleId) const;  // all campaigns of a title

    // Returns the coupon with the id `getItemId`. Null if the reader doesn't have it.
    const CouponListDto* GetDto(int getItemId) const;

    void ReadCampaigns(const Json::Value& byTitle);  // reads campaigns by title id: {"12": [...]}

    std::vector<Title> titles;
    std::vector<CouponListDto> coupons;
    std::string ustockLatestDate;           // date of the newest gift; empty if the server hasn't sent one
    bool isDone = false;                    // the campaigns are loaded
    std::weak_ptr<const bool> runningCall;  // exists while the campaigns are being loaded
};
inline ReaderState<CampaignTitleListDao> campaignsAndCoupons;
