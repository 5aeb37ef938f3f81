// The data of a story's popup: the story itself, and related offers.
#pragma once

#include "shared/story/album_item.h"
#include "shell/names/scene_name.h"
#include "state/master/master_dao.h"

// The story's own data, without its chapters.
struct GStoryInfoDto : Json::Record {
    int gstoryId = Needed("gstory_id");
    int genreType = Needed("genre_type");  // main, special or hidden: a StoryDetailDao::GENRE_TYPE_...
    int titleId = Needed("title_id");
    std::string caption = Needed("caption");     // the story's description
    int favoriteFlag = Needed("favorite_flag");  // 1: bookmarked
    std::string gstoryName = Needed("gstory_name");
    int point = Needed("point");                            // price of the whole story
    int saleBeforePoint = Needed("sale_before_point");      // price before the sale; 0 without a sale
    int storyExchangeFlag = Needed("story_exchange_flag");  // 1: sold as a whole
    int storyExCompFlag = Needed("story_ex_comp_flag");     // 1: the reader owns the story
    std::string titleName = Needed("title_name");
    int exchangeItemId = Needed("exchange_item_id");
    int nextGstoryId = Needed("next_gstory_id");        // id of the next story of the series; 0 for none
    int backGstoryId = Needed("back_gstory_id");        // id of the previous story; 0 for none
    int trialStoryFlag = Needed("trial_story_flag");    // 1: free chapters can be read before the purchase
    int prologuGstoryId = Needed("prologu_gstory_id");  // id of the story's prologue; 0 for none
    std::string lpUrl = Optional("lp_url");             // address of a web page about the story
    int storyDetailHistoryFlag = Optional("lp_display_flag");  // 1: the page at lpUrl opens with the popup
    E_PlayMode playMode = Optional("play_mode").Or(E_PlayMode::normal);
    int specialInfoFlag = Needed("special_info_flag");             // 1: a page explains the endings
    int rewardEnablePlayFlag = Needed("reward_enable_play_flag");  // 1: videos can open chapters
    std::string fileSize = Needed("file_size");                    // text on the download button

    bool IsUnboughtTrial() const {
        return storyExchangeFlag == 1 && trialStoryFlag == 1 && storyExCompFlag == 0;
    }
};

// An offer for all endings together.
struct SpecialItemInfoDto : Json::Record {
    int specialItemExchangeFlag = Needed("special_item_exchange_flag");  // not used by the app
    int point = Needed("point");                                         // price
    int exchangeItemId = Needed("exchange_item_id");
};

// A set of endings that is for sale.
struct MultiendInfoDto : Json::Record {
    std::string name = Needed("name");
    int exchangeItemId = Needed("exchange_item_id");
    int exchangePoint = Needed("point");
};

// A bundle in the shop that contains the story.
struct StoryBundleInfoDto : Json::Record {
    int bundleId = Needed("bundle_id");
    // Advertises the bundle next to its button.
    std::string bundlStoryPopupCaption = Needed("bundle_story_popup_caption");
};

// Whether the reader can give the story to a friend.
struct GiftInfoDto : Json::Record {
    int displayFlag = Needed("display_flag");    // 1: the story can be given
    int containsFlag = Needed("contains_flag");  // not used by the app
};

// One story in a series.
struct GStoryChartListDto : Json::Record {
    int mgstoryId = Needed("m_gstory_id");
    std::string caption = Needed("caption");
};

// One item of the story's album: a picture, film or voice.
struct AlbumInfoDto : AlbumItemDto {
    std::string sortNo = KeyInParent();  // position in the list: a number, as text
};
