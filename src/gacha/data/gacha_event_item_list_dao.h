// All items of an event, and the picture behind them that the reader uncovers.
#pragma once

#include "gacha/data/gacha_event_top_dao.h"
#include "gacha/data/gacha_item.h"

struct GachaItemDto : GachaItem {
    int mGachaItemId = Optional("m_gacha_item_id");
    bool getFlag = Optional("get_flag", AsFlag);  // the reader has it
    int getMyroomScore = Optional("get_myroom_score");
    int getPlayCount = Optional("get_play_count");  // comes by itself with so many items; 0: by a heart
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

    // What the server last said of the event. Empty where it never has: the reader has been told why.
    static Task<GachaEventItemListDao> Using(int gachaSeriesId);
};
