// Icons for the reader's profile: those that they have, and those that they can get.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

// An icon that the reader has.
struct AcquiedListDto : Json::Record {
    int mProfileImageId = Needed("m_profile_image_id");  // the icon's ID
    int mGetItemId = Needed("m_get_item_id");
    int titleId = Needed("title_id");
    std::string name = Needed("name");
    std::string caption = Needed("caption");
    std::string imageUrl = Needed("image_url");
    int newFlag = Needed("new_flag");  // 1: has a badge

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageUrl); }
};

// An icon that the reader can get.
struct UnAcquiedListDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");
    int mExchangeGetItemId = Needed("m_exchange_get_item_id");  // ID of the item to buy
    int titleId = Needed("title_id");
    std::string name = Needed("name");
    std::string caption = Needed("caption");
    std::string imageUrl = Needed("image_url");
    int point = Needed("point");       // price; 0: not for sale
    int newFlag = Needed("new_flag");  // 1: has a badge

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageUrl); }
};

struct ProfileImages {
    std::vector<AcquiedListDto> acquiredList;
    std::vector<UnAcquiedListDto> unacquiredList;
};

namespace ProfileImageDao {
Task<ProfileImages> Using();  // both lists are empty if the call failed
}
