// All items of an event, and its picture, which the reader uncovers by collecting items.
#pragma once

#include "gacha/data/gacha_event_top_dao.h"
#include "gacha/data/gacha_item.h"

struct GachaItemDto : GachaItem {
    int mGachaItemId = Optional("m_gacha_item_id");
    bool getFlag = Optional("get_flag", AsFlag);  // true if the reader has the item
    int getMyroomScore = Optional("get_myroom_score");
    int getPlayCount = Optional("get_play_count");  // bonus for this many items; 0: from a play
};

struct GachaEventItemListDao : Json::Record {
    struct GetStatus : Json::Record {
        int maxGetCount = Optional("max_get_count");
        int getCount = Optional("get_count");

        float Share() const {
            return maxGetCount > 0 ? static_cast<float>(getCount) / static_cast<float>(maxGetCount) : 0;
        }
    };

    GetStatus status = Nullable("gacha_get_status", OrBlank).Or(GetStatus{});
    std::string completeImage = Nullable("complete_image").Or(std::string());
    std::string lowQualityImage = Nullable("low_quality_image").Or(std::string());
    std::string bannerImage = Nullable("banner_image").Or(std::string());
    std::vector<GachaItemDto> gachaItemList = {};

    // Loads the list. If that fails, returns the one loaded before, or an empty one; the reader has been
    // told.
    static Task<GachaEventItemListDao> Using(int gachaSeriesId);
};
