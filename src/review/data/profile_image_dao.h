// Icons for the reader's profile: those that they have, and those that they can get.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

// One icon that the reader has, not a list.
struct AcquiedListDto : Json::Record {
    int mProfileImageId = Needed("m_profile_image_id");
    int mGetItemId = Needed("m_get_item_id");
    int titleId = Needed("title_id");
    std::string name = Needed("name");
    std::string caption = Needed("caption");
    std::string imageUrl = Needed("image_url");  // path on the server
    int newFlag = Needed("new_flag");

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageUrl); }
};

// One icon that the reader can get, not a list.
struct UnAcquiedListDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");
    int mExchangeGetItemId = Needed("m_exchange_get_item_id");  // ID for buying the icon
    int titleId = Needed("title_id");
    std::string name = Needed("name");
    std::string caption = Needed("caption");
    std::string imageUrl = Needed("image_url");
    int point = Needed("point");  // price in points; 0: not for sale
    int newFlag = Needed("new_flag");

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageUrl); }
};

struct ProfileImages {
    std::vector<AcquiedListDto> acquiredList;
    std::vector<UnAcquiedListDto> unacquiredList;
};

namespace ProfileImageDao {
Task<ProfileImages> Using();  // loads the icons; both lists are empty if the call failed
}
