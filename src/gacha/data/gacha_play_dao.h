// Plays a gacha event, and keeps the result for the screens that show it. Main thread only.
#pragma once

#include "gacha/data/gacha_event_top_dao.h"
#include "gacha/data/gacha_item.h"
#include "shell/names/scene_name.h"
#include "state/user/reader_state.h"

// A play that the reader has chosen but not yet paid.
struct GachaPlay {
    int eventId = 0;
    GACHA_TYPE type = GACHA_TYPE::SINGLE;
    int playCount = 1;
    int fullPrice = 0;  // in hearts, without the coupon's discount
    std::optional<GachaCouponDto> coupon = {};

    int Price() const { return std::max(0, fullPrice - (coupon ? coupon->discountPoint : 0)); }
};

// One item that the reader has got, and the character who hands it over.
struct GetItemInfoDto : GachaItem {
    std::string charaComment = Optional("chara_comment");
    std::string charaImage = Optional("chara_image");
    std::string performanceImage = Optional("performance_image");  // a second picture, for the animation

    std::string CharaImageUrl() const { return MasterDao::SetPathUrl(charaImage); }
    std::string PerformanceImageUrl() const { return MasterDao::SetPathUrl(performanceImage); }
};

// A bonus for collecting a certain number of items.
struct GetPlayCountItemInfoDto : Json::Record {
    std::string itemName = Optional("name");
    std::string imgUrl = Optional("thumbnail_file_name");  // a path
    int playCount = Optional("get_play_count");            // number of collected items that earns the bonus
    int gstoryId = Optional("gstory_id");                  // 0 if it isn't a story

    std::string GetItemImageUrl() const {
        return gstoryId == 0 ? MasterDao::SetPathUrl(imgUrl) : GachaItem::StoryPicture(gstoryId);
    }
};

// The server's reply to a play.
struct GachaPlayDao : Json::Record {
    // Possible: the server has accepted the play. Shortage: the reader has too few hearts. TermOut: the event
    // is over. Completed: the reader already has all items. Impossible: another reason.
    enum class PlayStatus { Possible, Shortage, TermOut, Completed, Impossible };

    PlayStatus playStatus = Nullable("play_status").Or(PlayStatus::Possible);
    int exchangeHeartNumber = Nullable("exchange_heart_number").Or(0);  // price of the next single play
    int freePlayFlag = Nullable("free_play_flag").Or(0);                // 1: the next play is free
    int freePlayCount = Nullable("free_play_count").Or(0);              // free plays that the reader has left
    GachaItemProgress status = Nullable("gacha_get_status", OrBlank).Or(GachaItemProgress{});
    std::optional<bool> beginnerSetHeartStatusFlag = Nullable("beginner_set_heart_status_flag");
    // 1: offer free plays for joining a monthly plan.
    int bonusPopupDisplayFlag = Nullable("bonus_popup_display_flag").Or(0);
    bool multiPlayFlag = Nullable("multi_play_flag").Or(false);  // true after several plays at once
    bool couponFlag = Nullable("coupon_flag").Or(false);         // the reader has a coupon for this event
    std::vector<GetItemInfoDto> getItemInfoList = {};
    std::vector<GetPlayCountItemInfoDto> getPlayCountItemInfoList = {};

    struct Refusal {
        const char* text;  // a message for the reader
        SceneName scene;   // the screen to open next
    };
    Refusal GetRefusal() const;  // call it only if the server refused the play

    enum class Outcome {
        Answered,  // gachaPlay has the result
        Lost,      // paid, but the reply was lost, so the items are unknown
        Failed,    // nothing was paid, and the reader has been told why
    };
    static Task<Outcome> Using(GachaPlay play);
};
inline ReaderState<GachaPlayDao> gachaPlay;
