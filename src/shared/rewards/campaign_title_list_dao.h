// Campaigns give a title's readers an item each. One reply tells of all of them, of the reader's coupons and
// of the newest gift in their present box; it is kept until somebody wants it anew. Main thread only.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "state/user/reader_state.h"

struct CampaignTitleListDto : Json::Record {
    int campaignId = Needed("campaign_id");
    int titleId = Needed("title_id");
    std::string name = Needed("name");
    int enableFlag = Needed("enable_flag");
    int releaseFlag = Needed("release_flag");
    std::string startDate = Needed("start_date");
    std::string endDate = Needed("end_date");
    std::string getDate = Needed("get_date");  // when the reader got the item

    bool IsObtained() const { return releaseFlag == 1; }
    bool IsRunning() const { return enableFlag == 1 && releaseFlag == 0; }
};

struct CampaignTitleListDao {
    struct Title {
        int id = 0;
        std::vector<CampaignTitleListDto> campaigns;
    };
    // The server's dates compare as texts.
    struct TitleDate {
        int titleId = 0;
        std::string date;
    };
    enum class DateOf { NewestStart, NearestEnd };

    // Asks the server, unless its answer is still there. Where that fails, there are no campaigns.
    static Task<> Using();
    static void Reset();  // the next time it is asked again

    // Titles with campaigns that run, and with those whose item the reader has; in the server's order.
    std::vector<TitleDate> GetCurrentTitleList(DateOf dateOf) const;
    std::vector<TitleDate> GetHistoryTitleList() const;                      // when the newest item came
    std::vector<CampaignTitleListDto> GetDtoCurrentList(int titleId) const;  // all of the title

    const CouponListDto* GetDto(int getItemId) const;  // the reader's coupon; null where they have none

    void TakeCampaigns(const Json::Value& byTitle);  // {"12": [...]}

    std::vector<Title> titles;
    std::vector<CouponListDto> coupons;  // the reader's
    std::string ustockLatestDate;        // of the newest gift; empty until the server names one
    bool isDone = false;
    std::weak_ptr<const bool> call;  // while it is under way
};
inline ReaderState<CampaignTitleListDao> campaignTitles;
