// What screens hand to each other in SessionData. The remark gives the type of the value where it isn't int.
#pragma once

enum class SessionDataKey {
    TITLE_SCENE_TITLE_ID,
    SHOP_POPUP_TAB,  // ShopPopup::TAB
    SCRIPT_ID,       // std::int64_t
    SCENARIO_ID,
    BRANCH_SCORE,
    SCORE,
    SCORE_BASE_LIST,  // std::vector<int>
    GSTORY_ID,
    CHAPTER_ID,
    REVIEW_GSTORY_ID,
    STORE_REVIEW_POPUP_FLAG,
    REVIEW_POPUP_FLAG,
    RECOMMEND_POPUP_FLAG,
    RECOMMEND_GSTORY_ID,
    NEXT_POPUP_FLAG,
    GSTORY_POPUP_FLAG,
    FREE_GSTORY_POPUP_FLAG,
    STORY_RECOMMEND_POPUP_FLAG,
    NEXT_CHAPTER_PLAY_POPUP_FLAG,
    EXCHANGE_ALL_CHOICE_FLAG,         // bool
    EXCHANGED_ALL_CHOICE_STORY_FLAG,  // bool
    NEXT_CHAPTER_ID,
    NEXT_GSTORY_ID,
    TITLE_ID,
    SCENE_NAME,           // SceneName
    MOVIE_URL,            // text
    MOVIE_RETURN_SCENE,   // SceneName
    REAL_NOW_SCENE_NAME,  // SceneName
    NEXT_SCENE_NAME,      // SceneName
    STORY_DETAIL_POPUP_FLAG,
    STORY_DETAIL_POPUP_FROM_MOVIE_FLAG,
    MOVIE_GSTORY_ID,
    STORY_SCENARIO_ID,
    STORY_GSTORY_ID,
    STORY_TITLE_ID,
    STORY_CHAPTER_ID,
    DAILY_FREE_ID,
    FINISH_UNLIMITED_TICKET,
    SERIAL_STORY_FLAG,
    STORY_NAME,  // text
    TITLE_NAME,  // text
    CHAPTER_NO,
    PLAY_MODE,                 // the play mode of the reader
    NOVEL_STORY_FLAG,          // bool
    CHAT_STORY_RESTART_FLAG,   // bool
    CHAT_STORY_SELECTED_FLAG,  // bool
    CHAT_STORY_FLAG,           // bool
    COMIC_STORY_FLAG,          // bool
    CLEAR_POPUP_EXCHANGE_FLAG,
    CLEAR_POPUP_EXCHANGE_COMP_FLAG,
    WEBVIEW_STORY_START_FLAG,
    STORY_DETAIL_POPUP_OPEN_FLAG,  // bool
    BOOKSHELFPOPUP_OPEN_FLAG,      // bool
    BOOKSHELF_SELECT_TITLE_ID,     // not used
    BOOKSHELF_SELECT_STORY_ID,
    BOOKSHELF_SCROLL_POS_Y_OPEN,  // float
    FOOTER_NEW_BADGE_CHEKED,
    BOOKSHELF_LIMIT_OFFSET,            // not used
    BOOKSHELF_POPUP_SCROLL_BAR_VALUE,  // not used
    BOOKSHELF_SEE_MORE_FAVORITE,       // not used
    BOOKSHELF_SEE_MORE_NEW_STORY,      // not used
    BOOKSHELF_SEE_MORE_READING,        // not used
    BOOKSHELF_SCROLL_RECOVERY_FLAG,
    BOOKSHELF_SCROLL_LOCAL_POSITION_Y,         // float
    BOOKSHELF_SCROLL_CLIP_OFFSET_Y,            // float
    BOOKSHELF_SCROLL_POSITION_READING,         // not used
    BOOKSHELF_SCROLL_OFFSET_READING,           // not used
    BOOKSHELF_SCROLL_POSITION_READING_TILE,    // not used
    BOOKSHELF_SCROLL_OFFSET_READING_TILE,      // not used
    BOOKSHELF_SCROLL_POSITION_PURCHASED,       // not used
    BOOKSHELF_SCROLL_OFFSET_PURCHASED,         // not used
    BOOKSHELF_SCROLL_POSITION_PURCHASED_TILE,  // not used
    BOOKSHELF_SCROLL_OFFSET_PURCHASED_TILE,    // not used
    BOOKSHELF_SCROLL_POSITION_BOOKMARK,        // not used
    BOOKSHELF_SCROLL_OFFSET_BOOKMARK,          // not used
    BOOKSHELF_SCROLL_POSITION_BOOKMARK_TILE,   // not used
    BOOKSHELF_SCROLL_OFFSET_BOOKMARK_TILE,     // not used
    BOOKSHELF_SCROLL_POSITION_NEW,             // not used
    BOOKSHELF_SCROLL_OFFSET_NEW,               // not used
    BOOKSHELF_SCROLL_POSITION_NEW_TILE,        // not used
    BOOKSHELF_SCROLL_OFFSET_NEW_TILE,          // not used
    TITLE_SCENE_SELECT_TAB,
    TITLE_SCENE_SELECT_CHARA,
    TUTORIAL_START_FLAG,  // bool
    TUTORIAL_TITLE_TOKEN_ID,
    TUTORIAL_TITLE_RECOMMEND,  // bool
    DAILY_FREE_POPUP_FLAG,
    DAILY_FREE_EFFECT_START_FLAG,  // bool
    DAILY_FREE_ICON_FLAG,          // bool
    SCREEN_ORIENTATION,            // not used
    MOVIE_SCREEN_ORIENTATION,      // not used
    CLEAR_POPUP_MEMBER_FREE_STORY_FLAG,
    CLEAR_POPUP_MEMBER_FREE_SCENARIO_ID,
    TITLE_SCENE_SELECT_TAB_FROM_WEBVIEW,
    WEBVIEW_POPUP_FLAG,
    NO_POPUP_WEBVIW,
    WEBVIEW_URL,                // text
    STARTUPOPUP_FLAG,           // bool
    FAVORITE_TITLE_POPUP_FLAG,  // bool
    HISTORY_POPUP_TAB,          // an enum of the screen
    AGE_VERIFY_FLAG,            // bool
    MONTH_PAYMENT_LIMIT,
    THREED_TOUCH_START_FLAG,  // bool
    DEEP_LINK_URI,            // text
    DEEP_LINK_START_FLAG,     // bool
    HOME_SEEMORE_LAYOUT_ID,
    BUNDLE_PRODUCT_NANE,  // std::vector<std::string>
    HOME_FEATURE_STORY_SEEMORE_LAYOUT_ID,
    HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG,
    HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG,
    HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_LOCAL_POS_Y,  // float
    HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_OFFSET_Y,     // float
    HOME_RECOMMEND_POPUP_LAYOUT_ID,
    HOME_RECOMMEND_POPUP_OPEN_FLAG,
    HOME_RECOMMEND_POPUP_STORY_START_FLAG,
    HOME_RECOMMEND_POPUP_SCROLL_TAP_GSTORY_ID,
    NEW_STORY_NOTICE_POPUP_FLAG,
    HOME_RECOMMEND_POPUP_FAVORITE_DIC,  // std::map<int, int>
    CAMPAIGNPOPUP_OPEN_FLAG,            // bool
    CAMPAIGN_SELECT_TITLE_SORT,
    CAMPAIGN_SELECT_STORY_SORT,
    CAMPAIGN_SELECT_TITLE_ID,
    CAMPAIGN_SELECT_STORY_ID,
    CAMPAIGNPOPUP_SELECT_DISPLAY_MODE,
    CAMPAIGN_SELECT_TAB,
    COUPON_SELECT_SORT,  // not used
    VOTE_ID,
    VOTE_TOP_NAME,                // text
    CHALLENGE_POPUP_TAB,          // an enum of the screen
    TESSERA_CHALLENGE_OPEN_FLAG,  // bool
    FOOTER_CHALLENGE_BADGE_FLAG,  // bool
    FOOTER_LIMIT_CHALLENGE_FLAG,  // bool
    FOOTER_CHALLENGE_CLEAR_COUNT,
    FOOTER_GACHA_FREE_FLAG,             // bool
    FOOTER_YOUR_BIRTHDAY_MESSAGE_FLAG,  // bool
    FOOTER_HIS_BIRTHDAY_MESSAGE_FLAG,   // bool
    FOOTER_NORMAL_MESSAGE_FLAG,         // bool
    GACHA_EVENT_SCENE_GACHA_ID,
    GACHA_EVENT_LIST_SCENE_DISPLAY_TAB,  // an enum of the screen
    GACHA_ITEM_DETAIL_STORY_PLAY_FLAG,
    GACHA_LIST_SELECT_RELEASE_TYPE,  // an enum of the screen
    GACHA_LIST_SELECT_TITLE_ACTIVE,  // std::vector<int>
    GACHA_LIST_SELECT_TITLE_BACK,    // std::vector<int>
    GACHA_LIST_SCROLL_POS_Y_OPEN,    // float
    PLAY_LIMIT_POPUP_FLAG,
    SEARCHTOP_TAB,                    // an enum of the screen
    VOTE_RANKING_LATEST_UPDATE_DATE,  // text
    HOME_SELECT_TAB,
    CONTINUE_PANLE_OPEN_FLAG,    // bool
    NEXT_FREE_STORY_PANEL_FLAG,  // bool
    TAPLOG_HOME_TAB_ID,
    TAPLOG_BUY_ROUTE,
    TAPLOG_BANNER_TYPE,
    SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG,  // the skip status of the popup for timed releases
    SELECT_PAY_COUPON_AVAILABLE_FLAG,     // bool
    SELECT_PAY_CHOICED_INDEX,
    MYROOM_TUTORIAL_BGM_CHECK_FLAG,  // bool
    MYROOM_CLOSET_CHARA_ID,
    MYROOM_CLOSET_SELECT_TAB,    // an enum of the screen
    MYROOM_FIRST_LEVEL_UP_FLAG,  // bool
    MYROOM_CLOSET_OPEN_FLAG,     // bool
    MYROOM_BONUS_POPUP_DISPLAY_FLAG,
    MYROOM_COMPEL_MESSAGE_CHECK_FLAG,
    RESTORE_TYPE,
    PRIVATE_CODE,           // text
    PASSWORD,               // text
    DEBUG_GCHA_RESULT,      // text
    FACEBOOK_ID,            // text
    FACEBOOK_LOGIN_STATE,   // not used
    FACEBOOK_EMAIL,         // not used
    FACEBOOK_NAME,          // not used
    FACEBOOK_FIRST_NAME,    // not used
    FACEBOOK_LAST_NAME,     // not used
    FACEBOOK_MAX_AGE,       // not used
    FACEBOOK_MIN_AGE,       // not used
    FACEBOOK_LINK,          // not used
    FACEBOOK_GENDER,        // not used
    FACEBOOK_LOCALE,        // not used
    FACEBOOK_PICTURE,       // not used
    FACEBOOK_TIMEZONE,      // not used
    FACEBOOK_UPDATED_TIME,  // not used
    AMAZON_PURCHASED_FLAG,  // not used
    AMAZON_PRODUCTID,       // not used
    AMAZON_PURCHASEDATE,    // not used
    AMAZON_USERID,          // not used
    AMAZON_RECEIPTID,       // not used
    AMAZON_PRODUCT_TYPE,    // not used
    ALBUM_SELECT_SORT,      // an enum of the screen
    ALBUM_SELECT_FILTER_ID,
    ALBUM_SELECT_GSTORY_ID,
    ALBUM_SELECT_TITLE_ID,
    ALBUM_OPEN_SORT_FLAG,  // bool
    ALBUM_SELECT_TAB,
    ALBUM_DETAIL_POPUP_FLAG,     // bool
    ALBUM_OPEN_POPUP_FLAG,       // bool
    ALBUM_SCROLL_POSITION_FLAG,  // bool
    ALBUM_SCROLL_VERTICAL_POSITION,
    ALBUM_CONTROLL_STORY_PLAY_FLAG,  // bool
    ALBUM_TITLE_SELECT_SORT_ID,
    UNLIMITED_TICKET_FILTER_ID,
    REWARDED_VIDEO_AVAILABLED_FLAG,  // not used
    STORY_PLAY_GSTORY_ID,
    STORY_PLAY_SCENARIO_ID,
    EVENT_LOG_EXCHANGE_ROUTE,     // text
    EVENT_LOG_STORY_START_ROUTE,  // text
    EVENT_LOG_STORY_DETAL_ROUTE,  // text
    EVENT_LOG_BANNER_ROUTE,       // text
    EVENT_LOG_BANNER_IMAGE_URL,   // text
    OPEN_SUBSCRIPTION_POPUP_FLAG,
    APPLE_SIGN_IN_UNSUPPORT,       // not used
    APPLE_USER_ID,                 // text
    APPLE_EMAIL,                   // text
    APPLE_FULLNAME,                // text
    APPLE_IDENTITY_TOKEN,          // text
    GOOGLE_PLAY_POINTS_POPUP,      // bool
    BEGINNER_SET_POPUP_FLAG,       // bool
    SUBSCRIPTION_POPUP_FLAG,       // bool
    SUBSCRIPTION_POPUP_FLAG_HOME,  // bool
    SUBSCRIPTION_POPUP_FLAG_SHOP,  // bool
    PROLOGUE_TUTORIAL_FLAG,        // bool
    LEAD_POPUP_DISPLAY_FLAG,       // bool
    FINISH_INPUT_FLAG,             // bool
    DELIVERY_ITEM_ID,
    PRIVACY_INFO_NUM,
    LAST_NAME,     // text
    FIRST_NAME,    // text
    ZIPCODE,       // text
    ADDRESS1,      // text
    ADDRESS2,      // text
    ADDRESS3,      // text
    PHONE_NUMBER,  // text
    EMAIL,         // text
    HOME_RENEWAL,  // bool
};
