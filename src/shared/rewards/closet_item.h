// An item for a character's room: a dress, a set of lines, a background or music.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

struct ClosetItemDto : Json::Record {
    int id = Needed("id");
    int type = Needed("type");                                 // not used by the app
    int getItemId = Needed("m_get_item_id");                   // item id for its popup with details
    int exchangeGetItemId = Needed("m_exchange_get_item_id");  // item id for buying it with points
    int exchangeFlag = Needed("exchange_flag");                // 1: it can be bought with points
    std::string name = Needed("name");
    int point = Needed("point");  // price in points
    int score = Needed("score");  // added to the score with the character; 0 for none
    std::string imageFilePath = Needed("img");
    int activeFlag = Needed("active_flag");  // 1: the character uses it now
    int newFlag = Needed("new_flag");
    int infoFlag = Needed("info_flag");                // 1: it has a popup with details
    int releaseFlag = Needed("release_flag");          // 1: the reader has it
    std::string releaseDate = Needed("release_date");  // not used
    int sortNumber = Needed("sort_number");            // not used: the items keep the server's order
    int voicePackFlag = Needed("voice_pack_flag");     // 1: a set of lines with recorded voices
    int bundleId = Needed("bundle_id");                // the bundle that contains it; 0 for none

    std::string ImageFilePath() const { return MasterDao::SetPathUrl(imageFilePath); }  // URL of the picture
};
