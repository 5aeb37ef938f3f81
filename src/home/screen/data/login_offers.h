// What the home offers for coming back, beside the series of presents: a card to fill, extra rewards for
// sale, pages for beginners.
#pragma once

#include "core/json/record.h"

struct ContinueLoginBonusItemDto : Json::Record {  // a day's cell of the card
    std::string displayName = Needed("display_name");
    std::string imageFilePath = Needed("image_file_path");
    int addPoint = Needed("add_point");
    int addHeart = Needed("add_heart");
};

struct ContinueLoginBonusDto : Json::Record {
    std::string imageFileName = Needed("image_file_name");
    int loginCount = Needed("login_count");  // today's cell
    std::string text = Needed("text");
    std::string webviewUrl = Needed("webview_url");
    std::vector<ContinueLoginBonusItemDto> items = Needed("item_data_list");
};

// Pictures of the daily draw, below the content's address.
struct LoginBonusImagesDto : Json::Record {
    std::string imageLotNormal = Needed("image_lot_normal");
    std::string imageLotSilver = Needed("image_lot_silver");
    std::string imageLotGold = Needed("image_lot_gold");
    std::string backgroundImage = Needed("background_image");
    std::string textImage = Needed("text_image");
    std::string heartImage = Needed("heart_image");
};

struct LoginBonusSetItemDto : Json::Record {
    int itemType = Optional("item_type");  // 1: for a day, 2: for some days in all, 3: for all of them
    int loginCount = Optional("login_count");
    int addPoint = Optional("add_point");
    int addHeart = Optional("add_heart");
};

struct LoginBonusSalesDto : Json::Record {
    std::string startDate = Optional("start_date");
    std::string endDate = Optional("end_date");
    int countDownTotalBonus = Optional("count_down_total_bonus");  // days until then
    int countDownCompleteBonus = Optional("count_down_complete_bonus");
    std::vector<LoginBonusSetItemDto> items = Needed("item_list");
};

// Pages that beginners see once each.
struct BeginnerSetDto : Json::Record {
    struct Page : Json::Record {
        std::string url = Needed("url", AsText | NotNull);
        int limitedItemId = Needed("limited_item_id");  // what it sells
    };
    std::string firstUrl = Optional("first");
    std::optional<Page> beforeTwoDays = Nullable("before_two_days");
    std::optional<Page> beforeSevenToFiveDays = Nullable("before_seven_to_five_days");
};
