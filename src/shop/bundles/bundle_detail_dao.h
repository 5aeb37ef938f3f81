// What a bundle has in it, and what it costs this reader.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/closet_item.h"

struct BundleItemInfoDto : Json::Record {
    int bundleExchangeItemId = Needed("bundle_exchange_item_id");
    int bundleExchangeType = Needed("bundle_exchange_type");  // TAKEN, NOT_FOR_SALE, or it can be taken
    int resultStatus = Needed("result_status");               // 0: it isn't sold any more
    // Its price before and during a sale: for everybody, and without what this reader has already.
    int defaultBeforePoint = Needed("default_before_point");
    int defaultAfterPoint = Needed("default_after_point");
    int bundleBeforePoint = Needed("need_user_before_point");
    int bundleAfterPoint = Needed("need_user_after_point");
    int bundleDiffPoint = Needed("diff_point");

    static constexpr int TAKEN = 1;
    static constexpr int NOT_FOR_SALE = 2;
};

struct BundleItemDto : Json::Record {
    int bundleGetItemId = Needed("bgiid");
    int bundleId = Needed("bid");
    int getItemId = Needed("giid");
    int getItemCategoryType = Needed("gict");  // BundleDetailDao::GET_ITEM_TYPE_...
    int sort = Needed("sort");
};

struct BundleDetailDao {
    static constexpr int GET_ITEM_TYPE_GSTORY = 1;
    static constexpr int GET_ITEM_TYPE_BGM = 8;
    static constexpr int GET_ITEM_TYPE_ROOM_CHARA = 15;
    static constexpr int GET_ITEM_TYPE_ROOM_DRESS = 16;
    static constexpr int GET_ITEM_TYPE_ROOM_COMMENT = 17;
    static constexpr int GET_ITEM_TYPE_ROOM_BG_IMAGE = 18;

    BundleItemInfoDto bundleItemInfo;
    std::vector<BundleItemDto> bundleItemList;
    std::map<int, int> getItemGstoryDic;                         // item -> story
    std::map<std::pair<int, int>, ClosetItemDto> closetItemDic;  // category and item -> what it is

    // None where the server hasn't said what the bundle costs. The reader has been told then.
    static Task<std::optional<BundleDetailDao>> Using(int bundleId);
};
