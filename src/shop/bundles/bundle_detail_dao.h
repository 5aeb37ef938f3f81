// The contents of a bundle, and its price for this reader.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/closet_item.h"

// The price of the whole bundle.
struct BundleItemInfoDto : Json::Record {
    int bundleExchangeItemId = Needed("bundle_exchange_item_id");  // ID for buying the bundle
    // Whether the reader has the bundle (BOUGHT) or can't buy it (NOT_FOR_SALE). For other values, the prices
    // decide.
    int bundleExchangeType = Needed("bundle_exchange_type");
    int resultStatus = Needed("result_status");               // whether the bundle is still sold; 0: no
    int defaultBeforePoint = Needed("default_before_point");  // usual price, in points
    int defaultAfterPoint = Needed("default_after_point");    // price now, in points; lower during a sale
    // This reader's price without a sale. Items that they have are deducted.
    int bundleBeforePoint = Needed("need_user_before_point");
    int bundleAfterPoint = Needed("need_user_after_point");  // this reader's price now
    int bundleDiffPoint = Needed("diff_point");              // points saved by the sale

    // Values of bundleExchangeType.
    static constexpr int BOUGHT = 1;
    static constexpr int NOT_FOR_SALE = 2;
};

// A story or a room item in the bundle.
struct BundleItemDto : Json::Record {
    int bundleGetItemId = Needed("bgiid");  // ID of this entry of the bundle
    int bundleId = Needed("bid");
    int getItemId = Needed("giid");            // item ID of the story or room item; not a gstory ID
    int getItemCategoryType = Needed("gict");  // kind of item, such as a story: a GET_ITEM_TYPE_...
    int sort = Needed("sort");
};

struct BundleDetailDao {
    static constexpr int GET_ITEM_TYPE_GSTORY = 1;
    static constexpr int GET_ITEM_TYPE_BGM = 8;  // music for the room
    static constexpr int GET_ITEM_TYPE_ROOM_CHARA = 15;
    static constexpr int GET_ITEM_TYPE_ROOM_DRESS = 16;
    static constexpr int GET_ITEM_TYPE_ROOM_COMMENT = 17;  // lines that a character says
    static constexpr int GET_ITEM_TYPE_ROOM_BG_IMAGE = 18;

    BundleItemInfoDto bundleItemInfo;
    std::vector<BundleItemDto> bundleItemList;
    std::map<int, int> getItemGstoryDic;                         // story IDs by item ID
    std::map<std::pair<int, int>, ClosetItemDto> closetItemDic;  // room items by category and item ID

    // Loads a bundle from the server. Returns nothing if that fails; the reader has been told.
    static Task<std::optional<BundleDetailDao>> Using(int bundleId);
};
