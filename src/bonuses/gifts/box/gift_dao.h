// The gift box: points and hearts from challenges and campaigns, and stories from friends.
//
//     const auto box = co_await GiftDao::Using();          // only lists the gifts
//     const auto received = co_await GiftDao::Using(ids);  // receives these gifts
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

struct GiftDto : Json::Record {
    int uStockId = Needed("u_stock_id");  // the gift's ID
    std::string receiveEndDate = Needed("receive_end_date");
    int itemType = Needed("item_type");  // the server's number for points, hearts or a story
    std::string iconFilePath = Needed("icon_file_path");
    std::string itemName = Needed("item_name");
    std::string sendInfo = Needed("send_info");  // who sent it

    std::string IconFilePath() const { return MasterDao::SetPathUrl(iconFilePath); }  // the icon's URL
};

struct GiftDao {
    // What happened to the gifts. LIST_DISPLAY: they were only listed. NOT_ACQUIRED_…: nothing was received,
    // because the reader would have too many points or hearts, or because the gifts have expired.
    enum class ReturnStatus {
        ERROR,
        LIST_DISPLAY,
        ACQUIRED_SUCCESS,
        NOT_ACQUIRED_AMOUNT_LIMIT,
        NOT_ACQUIRED_EXCEED_TIME_LIMIT,
    };

    std::vector<GiftDto> giftBoxPopupList;
    ReturnStatus giftsAcquiredStatus = ReturnStatus::LIST_DISPLAY;
    int acquiredPointsCount = 0, acquiredHeartsCount = 0;

    // Lists the gifts or, if there are IDs, receives these gifts. Returns nothing if the call failed; the
    // reader has been told. Gifts are received only once, even if the reply is lost.
    static Task<std::optional<GiftDao>> Using(std::vector<int> stockIds = {});
};
