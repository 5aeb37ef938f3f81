// The event that the reader visits, as the server last described it. The popups and the other screens of the
// events read it, too. Main thread only.
#pragma once

#include "gacha/data/gacha_coupon.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

enum class GACHA_STATUS {
    ACTIVE,     // hearts can be sent
    COMPLETE,   // the reader has everything
    NO_OPEN,    // over, and not opened again for this reader
    END,        // over
    NO_MEMBER,  // for members only
    DEFAULT = END,
};
enum class MULTI_GACHA_STATUS { NO_DISPLAY, FIX_RARE, NO_FIX_RARE, SHORTAGE_ITEM };
enum class GACHA_TYPE { SINGLE = 1, MULTI_RARE, MULTI_NORARE };

struct GachaEventTopDto : Json::Record {
    struct GetStatus : Json::Record {
        int maxGetCount = Needed("max_get_count");  // items of the event
        int getCount = Needed("get_count");         // ... that the reader has
    };

    GACHA_STATUS activeStatus = Needed("active_status");
    int exchangeHeartNumber = Needed("exchange_heart_number");         // hearts for a single play
    int backNumberReleasePoint = Needed("back_number_release_point");  // points that open a past event
    int exchangeFlag = Needed("exchange_flag");                        // 1: they do
    int freePlayCount = Needed("free_play_count");
    GetStatus status = Needed("gacha_get_status");
    bool freePlayFlag = Needed("free_play_flag");  // the next play costs nothing
    MULTI_GACHA_STATUS multiPlayStatus = Needed("multi_play_status");
    int multiPlayNumber = Needed("multi_play_number");
    int definiteRareNumber = Needed("definite_rare_number");  // rare items that a multi play brings for sure
    std::string title = Needed("title");
    std::string endDate = Needed("end_date");
    std::string bannerImage = Needed("banner_image");
    std::string gachaTopImage = Needed("gacha_top_image");
    std::string bgmFileName = Needed("bgm_file_name");
    bool beginnerSetHeartStatusFlag = Needed("beginner_set_heart_status_flag");  // an offer of hearts is open
    std::string freeGachaStartDate = Optional("free_gacha_start_date");

    std::string BannerImagePath() const { return MasterDao::SetPathUrl(bannerImage); }
    std::string GachaTopImagePath() const { return MasterDao::SetPathUrl(gachaTopImage); }
    int Price(int plays) const { return freePlayFlag ? 0 : exchangeHeartNumber * plays; }
};

// The shares of the rarities, as the server says them.
struct GachaOdds {
    float normal = 0, rare = 0, superRare = 0;

    void Take(const Json::Value& data);  // what is missing stays as it is
};

struct GachaEventTopDao {
    int seriesId = 0;  // that the rest is of
    std::optional<GachaEventTopDto> event;
    std::vector<GachaCouponDto> gachaCouponList;
    GachaOdds odds;

    // False where nothing is known of this event. What is known of another one goes.
    static Task<bool> Using(int mGachaSeriesId);
    // Null unless it is the event that was loaded last.
    static GachaEventTopDto* Find(int mGachaSeriesId);
};
inline ReaderState<GachaEventTopDao> gachaEvent;
