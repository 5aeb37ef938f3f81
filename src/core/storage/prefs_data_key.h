// The keys of the app's data in TcPermanentData. Unless noted otherwise, the caller replaces "{0}" by an id
// or a name.
//
// Keys with NEW_DISPLAY, NEW_DATE, LATEST_DATE or BADGE_DATE in their names hold the date up to which the
// reader has seen the entries. A badge marks newer entries.
#pragma once

namespace PrefsDataKey {

inline constexpr char CHECK_MASTER_DATETIME[] = "CHECK_MASTER_DATETIME";  // not used
inline constexpr char CHECK_HOME_DATETIME[] = "CHECK_HOME_DATETIME";      // never read
// The stories whose details the reader opened last.
inline constexpr char RECCOMEND_DATA[] = "RECCOMEND_DATA";
// Stories for sale whose details the reader opened last, without owning them.
inline constexpr char RECCOMEND_NOT_BUY_DATA[] = "RECCOMEND_NOT_BUY_DATA";
inline constexpr char TITLE_SEARCH_WORD[] = "TITLE_SEARCH_WORD";
inline constexpr char STORY_CLEAR_COUNT[] = "STORY_CLEAR_COUNT";  // stories since the last recommendation
inline constexpr char NEW_DISPLAY_NEWS[] = "NEW_DISPLAY_NEWS";
inline constexpr char NEW_DISPLAY_NEWS_USER[] = "NEW_DISPLAY_NEWS_USER";  // personal news
inline constexpr char NEW_DISPLAY_NEW_TAB[] = "NEW_DISPLAY_NEW_TAB";      // new stories
inline constexpr char NEW_DISPLAY_FREE_TAB[] = "NEW_DISPLAY_FREE_TAB";    // free stories
inline constexpr char NEW_DISPLAY_ENQUETE[] = "NEW_DISPLAY_ENQUETE";
inline constexpr char NEW_DISPLAY_CAMPAIGN[] = "NEW_DISPLAY_CAMPAIGN";
inline constexpr char POLICY_VERSION[] = "POLICY_VERSION";  // the terms that the reader has agreed to
// "1": the reader has closed the page about birthdays.
inline constexpr char BIRTHDAY_CAUTION_POPUP_FLAG[] = "BIRTHDAY_CAUTION_POPUP_FLAG";
inline constexpr char BULK_DOWNLOAD_DATA[] = "BULK_DOWNLOAD_DATA";  // completely downloaded stories
// For how many months a plan had run at the reader's last visit. If the number has grown, the app says that
// the plan was renewed. {0} is the plan's item id.
inline constexpr char SUBSCRIPTIONS_MONTH_CHECK[] = "SUBSCRIPTIONS_MONTH_CHECK_{0}";
// Set when the app has reported these purchases, see AdjustSettings.
inline constexpr char FIRST_PURCHASED_FLAG[] = "FIRST_PURCHASED_FLAG";
inline constexpr char FIRST_PURCHASED_SUBSCRIBE_FLAG[] = "FIRST_PURCHASED_SUBSCRIBE_FLAG";
inline constexpr char FIRST_PURCHASED_NEW_SUBSCRIBE_FLAG[] = "FIRST_PURCHASED_NEW_SUBSCRIBE_FLAG";
inline constexpr char FIRST_PURCHASED_HIGH_CUSTOM_SUBSCRIBE_FLAG[] =
    "FIRST_PURCHASED_HIGH_CUSTOM_SUBSCRIBE_FLAG";
inline constexpr char STARTUP_POPUP_DATA[] = "STARTUP_POPUP_DATA_{0}";    // when web page {0} was last shown
inline constexpr char LEAD_POPUP_DATE[] = "LEAD_POPUP_DATE";              // when advertisements last appeared
inline constexpr char TITLE_SORT_FLAG[] = "TITLE_SORT_FLAG_{0}_TAB_{1}";  // order of the stories of a title
// The story that the reader has begun last. A shortcut to the app continues it.
inline constexpr char RESUME_STORY_ID[] = "RESUME_STORY_ID";
inline constexpr char RESUME_TITLE_ID[] = "RESUME_TITLE_ID";
inline constexpr char RESUME_SCENARIO_ID[] = "RESUME_SCENARIO_ID";
inline constexpr char RESUME_TYPE_ID[] = "RESUME_TYPE_ID";
inline constexpr char RESUME_CHAPTER_TYPE_ID[] = "RESUME_CHAPTER_TYPE_ID";
// What the reader has chosen in the vote VOTE_ID: in the list of all characters (MULTI), in the list of one
// group (GROUP) and in the ranking. Deleted when another vote is opened.
inline constexpr char VOTEOFFICE_SELECT_TAB[] = "VOTEOFFICE_SELECT_TAB";  // not used
inline constexpr char VOTEOFFICE_SELECT_MENU_SORT_MULTI[] = "VOTEOFFICE_SELECT_MENU_SORT_MULTI";
inline constexpr char VOTEOFFICE_SELECT_MENU_SORT_GROUP[] = "VOTEOFFICE_SELECT_MENU_SORT_GROUP";
// The group whose characters are shown.
inline constexpr char VOTEOFFICE_SELECT_GROUP_SORT[] = "VOTEOFFICE_SELECT_GROUP_SORT";
// The titles whose characters are shown.
inline constexpr char VOTEOFFICE_POPUP_TITLE_SORT_MULTI[] = "VOTEOFFICE_POPUP_TITLE_SORT_MULTI";
inline constexpr char VOTEOFFICE_POPUP_TITLE_SORT_GROUP[] = "VOTEOFFICE_POPUP_TITLE_SORT_GROUP";
inline constexpr char VOTERANKING_SELECT_TAB[] = "VOTERANKING_SELECT_TAB";
// The group whose ranking is shown.
inline constexpr char VOTERANKING_SELECT_GROUP_SORT[] = "VOTERANKING_SELECT_GROUP_SORT";
inline constexpr char VOTE_ID[] = "VOTE_ID";
inline constexpr char NEW_DISPLAY_LIMITED_CHALLENGE[] = "NEW_DISPLAY_LIMITED_CHALLENGE";
inline constexpr char NEW_DISPLAY_NORMAL_CHALLENGE[] = "NEW_DISPLAY_NORMAL_CHALLENGE";
inline constexpr char FOOTER_INFO_BADGE_FLAG[] = "FOOTER_INFO_BADGE_FLAG";  // not used
inline constexpr char PRESENT_BOX_LATEST_DATE[] = "PRESENT_BOX_LATEST_DATE";
inline constexpr char CAMPAIGN_RECIEVE_ITEM_LATEST_DATE[] = "CAMPAIGN_RECIEVE_ITEM_LATEST_DATE";
inline constexpr char GIFT_ITEM_LATEST_DATE[] = "GIFT_ITEM_LATEST_DATE";
inline constexpr char CAMPAIGN_RECIEVE_ITME_TITLE_LATEST_DATE[] =
    "CAMPAIGN_RECIEVE_ITME_TITLE_LATEST_DATE_{0}";
// "1": explain the offer for beginners.
inline constexpr char LIMITED_ITEM_BEGINNER[] = "LIMITED_ITEM_BEGINNER";
// "1": "my page" opens the news by itself.
inline constexpr char FOOTER_INFO_NEWS_POPUP_FLAG[] = "FOOTER_INFO_NEWS_POPUP_FLAG";
// Date of the newest campaign that the reader has seen.
inline constexpr char FOOTER_INFO_BADGE_DATE[] = "FOOTER_INFO_BADGE_DATE";
// Start of the newest challenges that the reader has seen.
inline constexpr char CHALLENGE_START_DATE[] = "CHALLENGE_START_DATE";
inline constexpr char OPEN_CAMPAING_TITLE_ID[] = "OPEN_CAMPAING_TITLE_ID_{0}";  // not used
// 30 days after this date, the app reminds the reader to link a passport account.
inline constexpr char TRANSFER_REMIND_REFERENCE_DATE[] = "TRANSFER_REMIND_REFERENCE_DATE";
// Set when the app has reminded the reader after their first purchase to link a passport account.
inline constexpr char TRANSFER_REMIND_GSTORY_FLAG[] = "TRANSFER_REMIND_GSTORY_FLAG";
// The chapter, told as a chat, that the reader hasn't finished.
inline constexpr char CHAT_STORY_SCENARIO_ID[] = "CHAT_STORY_SCENARIO_ID";
// The last line of this chat that was shown.
inline constexpr char CHAT_STORY_COMMENT_COUNT[] = "CHAT_STORY_COMMENT_COUNT";
inline constexpr char COMIC_STORY_TUTORIAL[] = "COMIC_STORY_TUTORIAL";        // "checked": the guide was seen
inline constexpr char GACHA_EVENT_SKIP_EFFECT[] = "GACHA_EVENT_SKIP_EFFECT";  // "1": skip the animation
// Set when the reader has opened the gacha {0}, which is then no longer marked as new.
inline constexpr char GACHA_EVENT_LIST_ACTIVE_NEW[] = "GACHA_EVENT_LIST_ACTIVE_NEW_{0}";
// Set when the reader has opened the item {0}, which is then no longer marked as new.
inline constexpr char GACHA_EVENT_ITEM_DETAIL_TAP[] = "GACHA_EVENT_ITEM_DETAIL_TAP_{0}";
// Set when the animation for a complete collection was shown.
inline constexpr char GACHA_EVENT_COMPLETE_EFFECT[] = "GACHA_EVENT_COMPLETE_EFFECT_{0}";
// The share of the collection's picture that is uncovered.
inline constexpr char GACHA_EVENT_COMPLETE_PANEL_TWEEN[] = "GACHA_EVENT_COMPLETE_PANEL_TWEEN_{0}";
inline constexpr char REWARD_ROULETTE_DATE[] = "REWARD_ROULETTE_DATE";  // when the roulette was last played
// "1": the roulette was opened, but not played yet.
inline constexpr char REWARD_ROULETTE_POPUP_FLAG[] = "REWARD_ROULETTE_POPUP_FLAG";
// "1": the reader has finished a chapter, not only a prologue.
inline constexpr char READING_STORY_FLAG[] = "READING_STORY_FLAG";
inline constexpr char ENDOFBREAK_FIRST_NOTICE_FLAG[] = "ENDOFBREAK_FIRST_NOTICE_FLAG";  // not used
// "1": the app has created the backup file or removed unneeded keys from it.
inline constexpr char PREFS_SAVE_JSON_FILE_REMAKE_FLAG[] = "PREFS_SAVE_JSON_FILE_REMAKE_FLAG";
// "True": the reader has entered their birthday.
inline constexpr char PROFILE_BIRTHDAY_FLAG[] = "PROFILE_BIRTHDAY_FLAG";
// "1": the home screen shows the points that the reader got for a story.
inline constexpr char SCORE_CLEAR_NOTICE_FLAG[] = "SCORE_CLEAR_NOTICE_FLAG";
// "1": the character was already above level 1 when the reader first visited them.
inline constexpr char MYROOM_FIRST_FLAG[] = "MYROOM_FIRST_FLAG";
inline constexpr char PROFILE_FIRST_FLAG[] = "PROFILE_FIRST_FLAG";  // "1": the profile was opened once
// Start of the newest free gacha that the reader has seen.
inline constexpr char FREE_GACHA_START_DATE[] = "FREE_GACHA_START_DATE";
// Start of the newest free gacha in series {0} that the reader has seen.
inline constexpr char GACHA_EVENT_LIST_FREE_GACHA_START_DATE[] = "GACHA_EVENT_LIST_FREE_GACHA_START_DATE_{0}";
inline constexpr char GACHA_LIST_SELECT_RELEASE_TYPE[] = "GACHA_LIST_SELECT_RELEASE_TYPE";  // not used
inline constexpr char GACHA_LIST_SELECT_TITLE[] = "GACHA_LIST_SELECT_TITLE_{0}";            // not used
// Id of the latest message for the reader's birthday that they have seen.
inline constexpr char MYROOM_YOUR_BIRTHDAY_ID[] = "MYROOM_YOUR_BIRTHDAY_ID";
inline constexpr char MYROOM_HIS_BIRTHDAY_ID[] = "MYROOM_HIS_BIRTHDAY_ID";
inline constexpr char MYROOM_COMPEL_MESSAGE_ID[] = "MYROOM_COMPEL_MESSAGE_ID";
inline constexpr char NEXT_FREE_STORY_DATA[] = "NEXT_FREE_STORY_DATA";  // the free story to offer next
// The time when the reader last opened the list of their coupons.
inline constexpr char COUPON_LATEST_GET_DATE[] = "COUPON_LATEST_GET_DATE";
inline constexpr char SELECT_COUPON_ITEM_ID[] = "SELECT_COUPON_ITEM_ID";  // not used
// The birthday for which notifications are scheduled.
inline constexpr char USER_BIRTHDAY_DATE_[] = "USER_BIRTHDAY_DATE_";
inline constexpr char APPLE_USER_ID[] = "APPLE_USER_ID";                      // not used
inline constexpr char APPLE_SIGN_IN_HAVE_DONE[] = "APPLE_SIGN_IN_HAVE_DONE";  // not used
// "1": the guide to tickets for beginners was shown.
inline constexpr char BEGINNER_TICKET_FIRST_IMAGE_FLAG[] = "BEGINNER_TICKET_FIRST_IMAGE_FLAG";
inline constexpr char BEGINNER_TICKET_USE_FLAG[] = "BEGINNER_TICKET_USE_FLAG";  // not used
inline constexpr char STORE_REVIEWED_FLAG[] = "STORE_REVIEWED_FLAG";            // "1": the store was opened
// How often the story {0} was read to its end. Deleted when the app then asks for a rating.
inline constexpr char STORE_REVIEW_STORY_COUNT[] = "STORE_REVIEW_STORY_{0}_COUNT";
// "1": the page about notifications was shown.
inline constexpr char PUSH_NOTICE_INFO_FLAG[] = "PUSH_NOTICE_INFO_FLAG";
// Set when the first offer for beginners was shown.
inline constexpr char BEGINNER_SET_POPUP_FLAG[] = "BEGINNER_SET_POPUP_FLAG";
// Id of the offer that was shown two days before its end.
inline constexpr char BEGINNER_SET_POPUP_FLAG_TWO_DAYS[] = "BEGINNER_SET_POPUP_FLAG_TWO_DAYS";
// Id of the offer that was shown about a week before its end.
inline constexpr char BEGINNER_SET_POPUP_FLAG_SEVEN_DAYS[] = "BEGINNER_SET_POPUP_FLAG_SEVEN_DAYS";
// These three are set when their page was shown.
inline constexpr char SUBSCRIPTION_POPUP_FLAG[] = "SUBSCRIPTION_POPUP_FLAG";
inline constexpr char TESSERA_SHOP_POPUP_FLAG[] = "TESSERA_SHOP_POPUP_FLAG";
inline constexpr char NOTIFICATION_TOP_POPUP_FLAG[] = "NOTIFICATION_TOP_POPUP_FLAG";
// These two are set when the app has reported that the reader finished their first prologue or chapter.
inline constexpr char FIRST_PROLOGUE_END[] = "FIRST_PROLOGUE_STORY_END";
inline constexpr char FIRST_FIRST_CHAPTER_END[] = "FIRST_FIRST_CHAPTER_END";
// The month in which the reader last opened the shop's tab with plans. "{0}" is part of the stored key.
inline constexpr char SHOP_SUBSCRIBE_TAB_BALLOON[] = "SHOP_SUBSCRIBE_TAB_BALLOON_{0}";
// "1": show no tutorials. Set by the developer tools.
inline constexpr char TUTORIAL_SKIP_FLAG[] = "TUTORIAL_SKIP_FLAG";
// From this date on, the home screen shows its popup about new stories.
inline constexpr char SHOW_DATE_FAVORITE_NEW_STORY_POPUP[] = "SHOW_DATE_FAVORITE_NEW_STORY_POPUP";
// The time when the last scheduled notification about a new story appears.
inline constexpr char PUSH_DATE_FAVORITE_NEW_STORY[] = "PUSH_FAVORITE_NEW_STORY";
inline constexpr char PUSH_DATE_BOOKMARK_SALE[] = "PUSH_DATE_BOOKMARK_SALE";
inline constexpr char BOOKSHELF_LAST_GET_DATA_TIME[] = "BOOKSHELF_LAST_GET_DATA_TIME";
inline constexpr char BOOKSHELF_SELECT_TAB[] = "BOOKSHELF_SELECT_TAB_NEW";
// Whether the tab {0} of the bookshelf shows rows or tiles.
inline constexpr char BOOKSHELF_SELECT_LAYOUT[] = "BOOKSHELF_SELECT_LAYOUT_{0}";
inline constexpr char BOOKSHELF_SELECT_TITLE[] = "BOOKSHELF_SELECT_TITLE_{0}";  // the filter by title
inline constexpr char BOOKSHELF_SELECT_READ_TYPE[] = "BOOKSHELF_SELECT_READ_TYPE_{0}";
inline constexpr char BOOKSHELF_SELECT_DISCOUNT_TYPE[] = "BOOKSHELF_SELECT_DISCOUNT_TYPE_{0}";
// Whether favourite titles or characters are listed.
inline constexpr char BOOKSHELF_SELECT_FAVORITE[] = "BOOKSHELF_SELECT_FAVORITE";
inline constexpr char BOOKSHELF_SORT[] = "BOOKSHELF_SORT_{0}";
inline constexpr char BOOKSHELF_NEW_DATE[] = "BOOKSHELF_NEW_DATE_{0}";
// Set when the bookshelf's help was shown.
inline constexpr char BEGINNER_BOOKSHELF_POPUP_FLAG[] = "BEGINNER_BOOKSHELF_POPUP_FLAG";
// Set when the whole bookshelf was loaded once.
inline constexpr char BOOKSHELF_RENEWAL_FIRST_ACCESS[] = "BOOKSHELF_RENEWAL_FIRST_ACCESS";
inline constexpr char APPEAL_MOVIE_FLAG[] = "APPEAL_MOVIE_FLAG_{0}";  // "1": the movie was shown
// Date of the newest promotion seen in category {0}.
inline constexpr char CATEGORY_NEW_DATE[] = "CATEGORY_NEW_DATE_{0}";
inline constexpr char PROMOTION_SUMMARY_NEW_DATE[] = "PROMOTION_SUMMARY_NEW_DATE";
// For how many months the older normal and custom plans had run at the reader's last visit.
inline constexpr char SUBSCRIPTION_MONTH_CHECK[] = "SUBSCRIPTION_MONTH_CHECK";
inline constexpr char NEW_SUBSCRIPTION_MONTH_CHECK[] = "NEW_SUBSCRIPTION_MONTH_CHECK";

// Keys that are also stored in the backup file.
inline constexpr std::array SavePrefsKeyList = std::to_array<std::string_view>({
    POLICY_VERSION,
    BULK_DOWNLOAD_DATA,
    SUBSCRIPTIONS_MONTH_CHECK,
    FIRST_PURCHASED_FLAG,
    FIRST_PURCHASED_SUBSCRIBE_FLAG,
    FIRST_PURCHASED_NEW_SUBSCRIBE_FLAG,
    FIRST_PURCHASED_HIGH_CUSTOM_SUBSCRIBE_FLAG,
    RESUME_STORY_ID,
    RESUME_TITLE_ID,
    RESUME_SCENARIO_ID,
    RESUME_TYPE_ID,
    RESUME_CHAPTER_TYPE_ID,
    CHAT_STORY_SCENARIO_ID,
    CHAT_STORY_COMMENT_COUNT,
    READING_STORY_FLAG,
    ENDOFBREAK_FIRST_NOTICE_FLAG,
    PREFS_SAVE_JSON_FILE_REMAKE_FLAG,
    STORE_REVIEWED_FLAG,
    BEGINNER_SET_POPUP_FLAG,
    BEGINNER_SET_POPUP_FLAG_TWO_DAYS,
    BEGINNER_SET_POPUP_FLAG_SEVEN_DAYS,
    SUBSCRIPTION_POPUP_FLAG,
    TESSERA_SHOP_POPUP_FLAG,
    NOTIFICATION_TOP_POPUP_FLAG,
    FIRST_PROLOGUE_END,
    FIRST_FIRST_CHAPTER_END,
    APPEAL_MOVIE_FLAG,
    SUBSCRIPTION_MONTH_CHECK,
    NEW_SUBSCRIPTION_MONTH_CHECK,
});

}  // namespace PrefsDataKey
