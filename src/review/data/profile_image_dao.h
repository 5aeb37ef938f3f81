// Icons for the reader's profile: those that they have, and those that they can get.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

// One icon that the reader has, not a list.
struct AcquiedListDto : Json::Record {
    int mProfileImageId = Needed("m_profile_image_id");  // the icon's ID
    int mGetItemId = Needed("m_get_item_id");            // the icon's item ID
    int titleId = Needed("title_id");                    // the series of stories that it belongs to
    std::string name = Needed("name");
    std::string caption = Needed("caption");     // description
    std::string imageUrl = Needed("image_url");  // path on the server
    int newFlag = Needed("new_flag");            // 1: marked as new

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageUrl); }  // complete URL
};

// One icon that the reader can get, not a list.
struct UnAcquiedListDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");                   // the icon's item ID
    int mExchangeGetItemId = Needed("m_exchange_get_item_id");  // ID for buying it
    int titleId = Needed("title_id");                           // the series of stories that it belongs to
    std::string name = Needed("name");
    std::string caption = Needed("caption");     // description
    std::string imageUrl = Needed("image_url");  // path on the server
    int point = Needed("point");                 // price; 0: not for sale
    int newFlag = Needed("new_flag");            // 1: marked as new

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageUrl); }  // complete URL
};

// All icons, by whether the reader has them.
struct ProfileImages {
    std::vector<AcquiedListDto> acquiredList;
    std::vector<UnAcquiedListDto> unacquiredList;
};

namespace ProfileImageDao {
Task<ProfileImages> Using();  // loads the icons; both lists are empty if the call failed
}
