// Login bonuses from the home data: a daily card, series for beginners and for readers who return, a card
// that fills up day by day, and sets of bonuses that the reader has bought.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

// One day on the daily card, and its type of bonus.
struct LoginBonusTypeDto {
    int day = 0;
    int bonusType = 0;  // decides the background of the day's cell
};

// A record of today's bonus on the daily card.
struct GetLoginBonusInfoDto : Json::Record {
    int getLoginCount = Needed("get_login_count");  // number of today's cell on the card
    int bonusType = Needed("bonus_type");           // 0: normal, 1: silver, 2: gold
    // Number of the animation that reveals the bonus; 3 takes longest.
    int displayType = Needed("display_type");
    int addPoint = Needed("add_point");
    int addHeart = Needed("add_heart");
    std::string itemName = Needed("item_name");
    std::string imageFileName = Needed("image_file_name");
};

// The daily card: its days, and today's bonus.
struct LoginBonusDto : Json::Record {
    Json::Object loginBonusList = Needed("login_bonus_list");  // day -> bonusType
    GetLoginBonusInfoDto getLoginBonusInfo = Needed("get_login_bonus_info");

    std::vector<LoginBonusTypeDto> Days() const;  // in the server's order
};

// Pictures for the popup of the daily login bonus. If a name is empty, the popup shows the app's own picture,
// or none.
struct LoginBonusImagesDto : Json::Record {
    // Pictures of today's bonus: normal, silver or gold, depending on GetLoginBonusInfoDto::bonusType.
    std::string imageLotNormal = Needed("image_lot_normal");
    std::string imageLotSilver = Needed("image_lot_silver");
    std::string imageLotGold = Needed("image_lot_gold");
    std::string backgroundImage = Needed("background_image");
    std::string textImage = Needed("text_image");    // picture that replaces the popup's title
    std::string heartImage = Needed("heart_image");  // small picture below the title

    static std::string Url(const std::string& image) {
        return image.empty() ? "" : MasterDao::SRC_DOMAIN() + image;
    }
};

// A day in a series of bonuses.
struct BeginnerLoginBonusItemDto : Json::Record {
    int getNumber = Optional("get_number");  // number of the day
    int addPoint = Optional("add_point");
    int addHeart = Optional("add_heart");
    int bonusType = Optional("bonus_type");      // decides the background of the day's cell
    int mGetItemId = Optional("m_get_item_id");  // id of the item; 0 for none
    int addItemCount = Optional("add_item_count");
    std::string imageFileName = Optional("image_file_name");
    std::string name = Optional("item_name");
    int storyFlag = Optional("story_flag");  // 1: the item is a story, which is on the bookshelf now

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageFileName); }
};
using ComeBackBonusItemDto = BeginnerLoginBonusItemDto;  // a day in a series for returning readers

// A series of bonuses for beginners.
struct BeginnerLoginBonusDto : Json::Record {
    struct Info : Json::Record {
        int seriesId = Optional("beginner_login_bonus_series_id");
        std::string startDate = Optional("start_date");
        std::string endDate = Optional("end_date");
        int getLoginCount = Optional("get_login_count");    // the current day in the series, from 1
        int remindPushTime = Optional("remind_push_time");  // seconds until a reminder appears; 0 for none
    };
    Info bonusInfo = Needed("bonus_info", OrBlank);
    std::vector<BeginnerLoginBonusItemDto> items = Nullable("item_info");  // one for each day
};

// A series of bonuses for readers who return after a long time.
struct ComeBackBonusDto : Json::Record {
    struct Info : Json::Record {
        int seriesId = Optional("comeback_bonus_series_id");
        std::string startDate = Optional("start_date");
        std::string endDate = Optional("end_date");
        int getLoginCount = Optional("get_login_count");
        // Seconds until an invitation to return and a reminder appear; 0 for none.
        int comebackPushTime = Optional("comeback_push_time");
        int remindPushTime = Optional("remind_push_time");
    };
    Info bonusInfo = Needed("bonus_info", OrBlank);
    std::vector<ComeBackBonusItemDto> items = Nullable("item_info");
};

// A cell of the card that fills up day by day.
struct ContinueLoginBonusItemDto : Json::Record {
    std::string displayName = Needed("display_name");
    std::string imageFilePath = Needed("image_file_path");
    int addPoint = Needed("add_point");
    int addHeart = Needed("add_heart");

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageFilePath); }
};

// The card that fills up day by day.
struct ContinueLoginBonusDto : Json::Record {
    std::string imageFileName = Needed("image_file_name");
    int loginCount = Needed("login_count");          // today's cell, from 1
    std::string text = Needed("text");               // the dates of the bonus
    std::string webviewUrl = Needed("webview_url");  // page with details; empty for none
    std::vector<ContinueLoginBonusItemDto> items = Needed("item_data_list", AllOrNothing | OnlyObjects);

    std::string ImageUrl() const { return MasterDao::SetPathUrl(imageFileName); }
};

// A reward in a set of login bonuses.
struct LoginBonusSetItemDto : Json::Record {
    // The reward is for one login, for a number of logins, or for a login on every day.
    enum class Kind { Login = 1, Total, Complete };
    Kind itemType = Optional("item_type");
    int loginCount = Optional("login_count");  // number of days
    int addPoint = Optional("add_point");
    int addHeart = Optional("add_heart");
};

// A set of login bonuses that the reader has bought.
struct LoginBonusSalesDto : Json::Record {
    std::string startDate = Optional("start_date");
    std::string endDate = Optional("end_date");
    // Days until the next reward for a number of logins (Kind::Total); 0 for none.
    int countDownTotalBonus = Optional("count_down_total_bonus");
    // Days until the reward for a login on every day (Kind::Complete); 0 for none.
    int countDownCompleteBonus = Optional("count_down_complete_bonus");
    std::vector<LoginBonusSetItemDto> items = Needed("item_list");
};

// Web pages with offers for beginners.
struct BeginnerSetDto : Json::Record {
    struct Page : Json::Record {  // a page that sells an item
        std::string url = Needed("url", AsText | NotNull);
        int limitedItemId = Needed("limited_item_id");  // the item that the page sells
    };
    std::string firstUrl = Optional("first");  // the page that is shown first, only once
    // Pages for later visits. Each is shown again only if it sells another item.
    std::optional<Page> beforeTwoDays = Nullable("before_two_days");
    std::optional<Page> beforeSevenToFiveDays = Nullable("before_seven_to_five_days");

    // Returns the page to open now, or an empty text, and records it as shown.
    std::string GetBeginnerSetPopupUrl() const;
};
