// The latest data of the gacha event that the reader is visiting. They pay hearts for random items there:
// each purchase is a play. Main thread only.
#pragma once

#include "gacha/data/gacha_coupon.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

enum class GACHA_STATUS {
    ACTIVE,     // running: the reader can play
    COMPLETE,   // the reader has all items
    NO_OPEN,    // over, and this reader hasn't opened it again
    END,        // over
    NO_MEMBER,  // for members of a monthly plan only
    DEFAULT = END,
};
// Whether the reader can play several times at once. NO_DISPLAY: not offered; FIX_RARE: yes, with a
// guaranteed rare item; NO_FIX_RARE: yes, without one; SHORTAGE_ITEM: too few items are left.
enum class MULTI_GACHA_STATUS { NO_DISPLAY, FIX_RARE, NO_FIX_RARE, SHORTAGE_ITEM };
// One play, or several at once with or without a guaranteed rare item.
enum class GACHA_TYPE { SINGLE = 1, MULTI_RARE, MULTI_NORARE };

struct GachaEventTopDto : Json::Record {
    struct ItemProgress : Json::Record {
        int maxGetCount = Needed("max_get_count");  // number of items in the event
        int getCount = Needed("get_count");
    };

    GACHA_STATUS activeStatus = Needed("active_status");
    int exchangeHeartNumber = Needed("exchange_heart_number");         // price of a single play, in hearts
    int backNumberReleasePoint = Needed("back_number_release_point");  // points to open a past event again
    int exchangeFlag = Needed("exchange_flag");     // 1: this past event can be opened again
    int freePlayCount = Needed("free_play_count");  // free plays that the reader has left
    ItemProgress status = Needed("gacha_get_status");
    bool freePlayFlag = Needed("free_play_flag");  // the next play is free
    MULTI_GACHA_STATUS multiPlayStatus = Needed("multi_play_status");
    int multiPlayNumber = Needed("multi_play_number");
    int definiteRareNumber = Needed("definite_rare_number");  // rare items that a multi play guarantees
    std::string title = Needed("title");
    std::string endDate = Needed("end_date");
    std::string bannerImage = Needed("banner_image");
    std::string gachaTopImage = Needed("gacha_top_image");  // picture for the event's main screen
    std::string bgmFileName = Needed("bgm_file_name");
    // True if the shop has hearts for beginners.
    bool beginnerSetHeartStatusFlag = Needed("beginner_set_heart_status_flag");
    std::string freeGachaStartDate = Optional("free_gacha_start_date");  // when the free play began

    // URLs, not paths.
    std::string BannerImagePath() const { return MasterDao::SetPathUrl(bannerImage); }
    std::string GachaTopImagePath() const { return MasterDao::SetPathUrl(gachaTopImage); }
    int Price(int plays) const { return freePlayFlag ? 0 : exchangeHeartNumber * plays; }  // in hearts
};

// How likely items of each rarity are, as sent by the server.
struct GachaOdds {
    float normal = 0, rare = 0, superRare = 0;

    void Read(const Json::Value& data);  // reads a reply; keeps the old values of missing fields
};

struct GachaEventTopDao {
    int eventId = 0;
    std::optional<GachaEventTopDto> event;  // empty if it couldn't be loaded
    std::vector<GachaCouponDto> gachaCouponList;
    GachaOdds odds;

    // Loads an event, and deletes the data of any other event. If loading fails, keeps the event's old data.
    // False if there is no data.
    static Task<bool> Using(int mGachaSeriesId);
    // Returns an event's data, or null unless this event was loaded last.
    static GachaEventTopDto* Find(int mGachaSeriesId);
};
inline ReaderState<GachaEventTopDao> gachaEvent;
