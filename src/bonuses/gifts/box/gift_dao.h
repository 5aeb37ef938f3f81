// What waits for the reader in the gift box: points and hearts of challenges and campaigns, stories from
// friends.
//
//     const auto box = co_await GiftDao::Using();          // only lists it
//     const auto received = co_await GiftDao::Using(ids);  // takes these out
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

struct GiftDto : Json::Record {
    int uStockId = Needed("u_stock_id");
    std::string receiveEndDate = Needed("receive_end_date");
    int itemType = Needed("item_type");
    std::string iconFilePath = Needed("icon_file_path");
    std::string itemName = Needed("item_name");
    std::string sendInfo = Needed("send_info");  // from whom

    std::string IconFilePath() const { return MasterDao::SetPathUrl(iconFilePath); }
};

struct GiftDao {
    enum class ReturnStatus {
        ERROR,
        LIST_DISPLAY,
        ACQUIRED_SUCCESS,
        NOT_ACQUIRED_AMOUNT_LIMIT,
        NOT_ACQUIRED_EXCEED_TIME_LIMIT,
    };

    std::vector<GiftDto> giftBoxPopupList;  // what is in the box afterwards
    ReturnStatus giftsAcquiredStatus = ReturnStatus::LIST_DISPLAY;
    int acquiredPointsCount = 0, acquiredHeartsCount = 0;

    // None when the server hasn't answered: the reader has been told. What was received once isn't asked for
    // again, whatever becomes of the answer.
    static Task<std::optional<GiftDao>> Using(std::vector<int> stockIds = {});
};
