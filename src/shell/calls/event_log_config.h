// Constants of the event log: actions, and routes by which readers come to a story.
#pragma once

namespace EventLogConfig {

inline constexpr char SCREEN[] = "screen";  // field: the name of the screen

inline constexpr char ACTION_BUTTON_TAP[] = "button_tap";
inline constexpr char ACTION_BANNER_TAP[] = "banner_tap";
inline constexpr char ACTION_SCREEN_VIEW[] = "screen_view";
inline constexpr char ACTION_POPUP_VIEW[] = "popup_view";
inline constexpr char ACTION_STORY_PLAY[] = "story_play";
inline constexpr char ACTION_STORY_END[] = "story_end";
inline constexpr char ACTION_SEARCH[] = "search";
inline constexpr char ACTION_EXCHANGE[] = "exchange";
inline constexpr char ACTION_TUTORIAL[] = "tutorial";
// A film that advertises a story.
inline constexpr char ACTION_APPEAL_MOVIE_START[] = "appeal_movie_start";
inline constexpr char ACTION_APPEAL_MOVIE_END[] = "appeal_movie_end";
inline constexpr char ACTION_APPEAL_MOVIE_FAVORITE[] = "appeal_movie_favorite";  // the story is bookmarked

// Routes: the popup, tab, list or block from which the reader came to a story.
inline constexpr char ROUTE_BANNER[] = "BANNER";    // any banner; its block and picture are added
inline constexpr char ROUTE_WEBVIEW[] = "WEBVIEW";  // a web page; its address is added
inline constexpr char ROUTE_ALBUM_LIST_SCENE_CONTROLLER[] = "ALBUM_LIST";
inline constexpr char ROUTE_ALL_CHOICE_EXCHANGE_CONTAINER[] = "ALL_CHOICE_EXCHANGE";
inline constexpr char ROUTE_APPEAL_MOVIE_POPUP[] = "APPEAL_MOVIE_POPUP";
inline constexpr char ROUTE_BEGINNER_TICKET_USE_POPUP[] = "BEGINNER_TICKET_USE_POPUP";
inline constexpr char ROUTE_BOOKSHELF_PURCHASE_TAB[] = "BOOKSHELF_PURCHASE_TAB";
inline constexpr char ROUTE_BOOKSHELF_FAVORITE_TAB[] = "BOOKSHELF_FAVORITE_TAB";  // stories to read later
inline constexpr char ROUTE_BOOKSHELF_READING_TAB[] = "BOOKSHELF_READING_TAB";    // not used
// Not used; the tab with favourite titles.
inline constexpr char ROUTE_BOOKSHELF_BOOKMARK_TITLE_TAB[] = "BOOKSHELF_BOOKMARK_TITLE_TAB";
inline constexpr char ROUTE_BOOKSHELF_NEW_STORY_TAB[] = "BOOKSHELF_NEW_STORY_TAB";
inline constexpr char ROUTE_BUNDLE_DETAIL_POPUP[] = "BUNDLE_DETAIL_POPUP";
inline constexpr char ROUTE_CAMPAIGN_PANEL[] = "PRESENT_BOX";
inline constexpr char ROUTE_CAPTION_TITLE_CONTAINER[] = "CAPTION_TITLE_CONTAINER";  // not used
inline constexpr char ROUTE_CHALLENGE_POPUP[] = "CHALLENGE_POPUP";
inline constexpr char ROUTE_HOME_STORY_CONTINUE[] = "HOME_STORY_CONTINUE";
inline constexpr char ROUTE_COUPON_DETAIL_POPUP[] = "COUPON_DETAIL_POPUP";
inline constexpr char ROUTE_DAILY_FREE_POPUP[] = "DAILY_FREE_POPUP";
inline constexpr char ROUTE_EXCHANGE_POPUP[] = "EXCHANGE_POPUP";
inline constexpr char ROUTE_FREE_STORY_CONTAINER[] = "ALL_FREE_STORY";
inline constexpr char ROUTE_GACHA_ITEM_DETAIL_POPUP[] = "GACHA_ITEM_DETAIL";
inline constexpr char ROUTE_HIGHLY_RECOMMEND_CONTAINER[] = "HIGHLY_RECOMMEND";  // recommended by a character
inline constexpr char ROUTE_HOME_RECOMMEND_CONTAINER[] = "HOME_RECOMMEND";      // reviews on the home
inline constexpr char ROUTE_HOME_RECOMMEND_POPUP[] = "HOME_RECOMMEND_POPUP";
inline constexpr char ROUTE_MY_ROOM_SCENE_CONTROLLER[] = "VIP_ROOM";
inline constexpr char ROUTE_MY_ROOM_COMPEL_MESSAGE[] = "VIP_ROOM_MESSAGE";
inline constexpr char ROUTE_MY_ROOM_MEMORY_POPUP[] = "VIP_ROOM_MEMORY";
inline constexpr char ROUTE_NEW_STORY_NOTICE_POPUP[] = "NEW_STORY_NOTICE";
inline constexpr char ROUTE_RANKING_MONTH_CHARA_TAB[] = "RANKING_MONTH_CHARA_TAB";
inline constexpr char ROUTE_RANKING_MONTH_STORY_TAB[] = "RANKING_MONTH_STORY_TAB";
inline constexpr char ROUTE_RANKING_WEEK_CHARA_TAB[] = "RANKING_WEEK_CHARA_TAB";
inline constexpr char ROUTE_RANKING_WEEK_STORY_TAB[] = "RANKING_WEEK_STORY_TAB";
inline constexpr char ROUTE_REWARD_STORY_POPUP[] = "REWARD_STORY_POPUP";  // a chapter for a video
inline constexpr char ROUTE_SEARCH_COMMENT_CONTROLLER[] = "SEARCH_COMMENT";
inline constexpr char ROUTE_SEARCH_TOP_RESULT_CHARA[] = "SEARCH_CHARA";
inline constexpr char ROUTE_SEARCH_TOP_RESULT_GSTORY[] = "SEARCH_STORY";
inline constexpr char ROUTE_SEARCH_TOP_RESULT_LIST_CONTAINER[] = "SEARCH_STORY_RECOMMEND";
inline constexpr char ROUTE_SEE_MORE_POPUP[] = "SEE_MORE_POPUP";
inline constexpr char ROUTE_SELECT_PROLOGUE_TUTORIAL[] = "SELECT_PROLOGUE_TUTORIAL";
// CHART_LIST: another story of the series. NEXT, PREVIOUS: the arrows to other stories. SIMPLE_POPUP: a small
// popup over the story's.
inline constexpr char ROUTE_STORY_DETAIL_CHART_LIST[] = "STORY_DETAIL_CHART_LIST";
inline constexpr char ROUTE_STORY_DETAIL_NEXT[] = "STORY_DETAIL_NEXT";
inline constexpr char ROUTE_STORY_DETAIL_POPUP[] = "STORY_DETAIL_POPUP";
inline constexpr char ROUTE_STORY_DETAIL_SIMPLE_POPUP[] = "STORY_DETAIL_SIMPLE_POPUP";
inline constexpr char ROUTE_STORY_DETAIL_PREVIOUS[] = "STORY_DETAIL_PREVIOUS";
inline constexpr char ROUTE_STORY_END[] = "STORY_END";  // the popup that opens again after a story
inline constexpr char ROUTE_STORY_END_POPUP[] = "STORY_END_POPUP";  // the offers after a story
inline constexpr char ROUTE_STORY_LIST_CONTAINER_FEATURE_TAB[] = "FEATURE_TAB_STORY";
inline constexpr char ROUTE_STORY_LIST_CONTAINER_FREE_TAB[] = "FREE_TAB_STORY";
inline constexpr char ROUTE_STORY_LIST_CONTAINER_NEW_TAB[] = "NEW_TAB_STORY";
inline constexpr char ROUTE_STORY_REVIEW_USER_PAGE_POPUP[] = "STORY_REVIEW_USER_PAGE";
inline constexpr char ROUTE_STORY_TIME_SALE_POPUP[] = "TIME_SALE_POPUP";
inline constexpr char ROUTE_STORY_2_BASE_CONTAINER[] = "STORY_2BASE_CONTAINER";  // a block without a header
// The popup where readers wait for a chapter.
inline constexpr char ROUTE_TIME_LIMIT_RELEASE[] = "TIME_LIMIT_RELEASE";
inline constexpr char ROUTE_TITLE_MAIN_CONTAINER[] = "TITLE_MAIN_TAB";
inline constexpr char ROUTE_TITLE_SUB_CONTAINER[] = "TITLE_SUB_TAB";
inline constexpr char ROUTE_TITLE_TOP_CONTAINER[] = "TITLE_TOP_TAB";
inline constexpr char ROUTE_UNLIMITED_TICKET_POPUP[] = "UNLIMITED_TICKET_POPUP";
inline constexpr char ROUTE_3D_TOUCH[] = "3D_TOUCH";  // the shortcut on the device's home screen
// Blocks with banners.
inline constexpr char ROUTE_ANNOUNCE_CONTAINER[] = "HOME_SCROLL_BANNER";
inline constexpr char ROUTE_IMAGE_APPEAL_CONTAINER[] = "HOME_IMAGE_APPEAL";
inline constexpr char ROUTE_MINI_SCROLL_BANNER_CONTAINER[] = "HOME_MINI_SCROLL_BANNER";
inline constexpr char ROUTE_MY_ROOM_ANNOUNCE_CONTAINER[] = "VIP_ROOM_SCROLL_BANNER";
inline constexpr char ROUTE_SMALL_ANNOUNCE_CONTAINER[] = "HOME_SMALL_ANNOUNCE";
inline constexpr char ROUTE_TITLE_ANNOUNCE_CONTAINER[] = "TITLE_SCROLL_BANNER";
inline constexpr char ROUTE_VOTE_ANNOUNCE_CONTAINER[] = "VOTE_SCROLL_BANNER";

}  // namespace EventLogConfig
