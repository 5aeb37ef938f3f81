// All items of an event, and its picture, which the reader uncovers by collecting items.
#pragma once

#include "gacha/data/gacha_event_top_dao.h"
#include "gacha/data/gacha_item.h"

struct GachaItemDto : GachaItem {
    int mGachaItemId = Optional("m_gacha_item_id");
    bool getFlag = Optional("get_flag", AsFlag);        // true if the reader has the item
    int getMyroomScore = Optional("get_myroom_score");  // added to the score of the reader's room
    // If the item is a bonus: how many items the reader has to collect for it. 0: it comes from a play.
    int getPlayCount = Optional("get_play_count");
};

struct GachaEventItemListDao : Json::Record {
    // How many of the event's items the reader has collected.
    struct GetStatus : Json::Record {
        int maxGetCount = Optional("max_get_count");  // number of items in the event
        int getCount = Optional("get_count");         // number of items that the reader has

        float CollectedShare() const {  // from 0 to 1
            return maxGetCount > 0 ? static_cast<float>(getCount) / static_cast<float>(maxGetCount) : 0;
        }
    };

    GetStatus status = Nullable("gacha_get_status", OrBlank).Or(GetStatus{});
    // The event's pictures: the file that the reader can save, a smaller one for the screen, and the banner.
    std::string completeImage = Nullable("complete_image").Or(std::string());
    std::string lowQualityImage = Nullable("low_quality_image").Or(std::string());
    std::string bannerImage = Nullable("banner_image").Or(std::string());
    std::vector<GachaItemDto> gachaItemList = {};

    // Loads the list. If that fails, returns the one loaded before, or an empty one; the reader has been
    // told.
    static Task<GachaEventItemListDao> Using(int gachaSeriesId);
};
