// All items of a gacha event, and its picture, which the reader uncovers by collecting items.
#pragma once

#include "gacha/data/gacha_event_top_dao.h"
#include "gacha/data/gacha_item.h"

struct GachaItemDto : GachaItem {
    int mGachaItemId = Optional("m_gacha_item_id");
    bool getFlag = Optional("get_flag", AsFlag);        // true if the reader has the item
    int getMyroomScore = Optional("get_myroom_score");  // what it adds to the score of the reader's room
    // Number of items to collect to get this one as a bonus. 0: it isn't a bonus.
    int getPlayCount = Optional("get_play_count");
};

struct GachaEventItemListDao : Json::Record {
    GachaItemProgress status = Nullable("gacha_get_status", OrBlank).Or(GachaItemProgress{});
    // Path of the picture that the reader can save.
    std::string completeImage = Nullable("complete_image").Or(std::string());
    // Path of a smaller version of the same picture, for the screen.
    std::string lowQualityImage = Nullable("low_quality_image").Or(std::string());
    std::string bannerImage = Nullable("banner_image").Or(std::string());
    std::vector<GachaItemDto> gachaItemList = {};

    // Loads an event's items. If that fails, returns the list loaded before, or an empty one; the reader has
    // been told.
    static Task<GachaEventItemListDao> Using(int gachaSeriesId);
};
