// The list of running gacha events, or of past ones.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/master_dao.h"

struct GachaEventListDto : Json::Record {
    int mGachaId = Optional("m_gacha_id");
    int releasePoint = Optional("release_point");  // points to open a past event again
    int exchangeFlag = Optional("exchange_flag");  // 1: the reader can open this past event for points
    std::string detail = Optional("detail");       // caption below the banner
    std::string bannerImage = Optional("banner_image");
    std::string endDate = Optional("end_date");
    // 1: a past event that the reader hasn't opened again.
    int releasePointDisplayFlag = Optional("release_point_display_flag").Or(1);
    std::string freeGachaStartDate = Optional("free_gacha_start_date");  // when the event's free play began
    std::vector<int> titleIdList = Optional("title_list", IfFits);

    std::string BannerImagePath() const { return MasterDao::SetPathUrl(bannerImage); }  // a URL
    bool IsReopened() const { return releasePointDisplayFlag != 1; }
    bool CanReopen() const { return !IsReopened() && exchangeFlag == 1; }
};

struct GachaEventListDao {
    enum class TAB { ACTIVE, BACK_NUMBER };  // running events; past events

    std::vector<GachaEventListDto> events;
    std::vector<int> titleIdList;  // titles that the list can be filtered by

    // Loads the list. Returns nothing if the call failed; the reader has been told.
    static Task<std::optional<GachaEventListDao>> Using(TAB tab);
};
