// The contents of a bundle, and its price for this reader.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/closet_item.h"

// The price of the whole bundle.
struct BundleItemInfoDto : Json::Record {
    int bundleExchangeItemId = Needed("bundle_exchange_item_id");  // ID for buying the bundle
    // BOUGHT or NOT_FOR_SALE, if the reader has the bundle or can't buy it. Otherwise the prices decide.
    int bundleExchangeType = Needed("bundle_exchange_type");
    int resultStatus = Needed("result_status");               // 0: no longer sold
    int defaultBeforePoint = Needed("default_before_point");  // points, without a sale
    int defaultAfterPoint = Needed("default_after_point");    // points, now; lower during a sale
    // Points without a sale, minus what the reader has.
    int bundleBeforePoint = Needed("need_user_before_point");
    int bundleAfterPoint = Needed("need_user_after_point");  // points that this reader pays now
    int bundleDiffPoint = Needed("diff_point");              // points saved by the sale

    static constexpr int BOUGHT = 1;  // the reader has the bundle
    static constexpr int NOT_FOR_SALE = 2;
};

// An item of the bundle.
struct BundleItemDto : Json::Record {
    int bundleGetItemId = Needed("bgiid");  // ID of this entry of the bundle
    int bundleId = Needed("bid");
    int getItemId = Needed("giid");            // field: the item's own ID
    int getItemCategoryType = Needed("gict");  // BundleDetailDao::GET_ITEM_TYPE_...
    int sort = Needed("sort");                 // position in the list
};

struct BundleDetailDao {
    // Categories of items: stories, music, and things for a character's room.
    static constexpr int GET_ITEM_TYPE_GSTORY = 1;          // a story
    static constexpr int GET_ITEM_TYPE_BGM = 8;             // music for the room
    static constexpr int GET_ITEM_TYPE_ROOM_CHARA = 15;     // a character who can live in the room
    static constexpr int GET_ITEM_TYPE_ROOM_DRESS = 16;     // clothes for a character
    static constexpr int GET_ITEM_TYPE_ROOM_COMMENT = 17;   // lines that a character says
    static constexpr int GET_ITEM_TYPE_ROOM_BG_IMAGE = 18;  // a background picture

    BundleItemInfoDto bundleItemInfo;
    std::vector<BundleItemDto> bundleItemList;
    std::map<int, int> getItemGstoryDic;                         // story IDs by item ID
    std::map<std::pair<int, int>, ClosetItemDto> closetItemDic;  // room items by category and item ID

    // Loads a bundle from the server. Returns nothing if that fails; the reader has been told.
    static Task<std::optional<BundleDetailDao>> Using(int bundleId);
};
