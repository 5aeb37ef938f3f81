// The paths of the server's calls, below TcAppConfig::API_DOMAIN.
#pragma once

namespace CairnConfig {

inline constexpr char API_GET_ADVERTISEMENT[] = "/api/get_advertisement_api.php";  // the banner of "my page"
inline constexpr char API_GET_BOOKSHELF[] = "/api/bookshelf_renewal_api.php";
inline constexpr char API_GET_BOOKSHELF_PURCHASED[] = "/api/bookshelf_purchased_api.php";  // not used
inline constexpr char API_GET_MASTER_CHECK[] = "/api/top_api.php";  // returns the catalogue
inline constexpr char API_GET_COMMON_USER[] = "/api/user_api.php";  // all data of the reader
// Name and price of a purchase.
inline constexpr char API_GET_EXCHANGE_ITEM[] = "/api/get_exchange_item_api.php";
// The reader's part of the home screen's data.
inline constexpr char API_GET_HOME_USER_CHECK[] = "/api/home_user_check_api.php";
inline constexpr char API_GET_HOME[] = "/api/home_common_api.php";  // the older home screen
inline constexpr char API_GET_HOME_RENWEAL[] = "/api/home_renewal_api.php";
inline constexpr char API_GET_HOME_CHECK[] = "/api/home_check_api.php";      // not used
inline constexpr char API_GET_HOME_CAPTION[] = "/api/home_caption_api.php";  // short texts about stories
inline constexpr char API_GET_RANKING_TAB[] = "/api/home_ranking_api.php";
inline constexpr char API_GET_HOME_RECOMMEND[] = "/api/home_recommend_api.php";  // recommended reviews
inline constexpr char API_SEND_CLICK_ADVERTISEMENT[] = "/api/send_click_advertisement_api.php";
inline constexpr char API_GET_HOME_ADVERTISEMENT[] = "/api/get_home_advertisement_api.php";
inline constexpr char API_GET_MYPAGE[] = "/api/get_mypage_api.php";  // the data of the app's menu
// Tells which characters of a title are the reader's favourites.
inline constexpr char API_TITLE_TOP[] = "/api/title_top_api.php";
// Tells when the reader's plans began and were renewed.
inline constexpr char API_GET_SUBSCRIPTION_STORY_HISTORY[] = "/api/get_subscription_history_api.php";
inline constexpr char API_GET_POINT_HISTORY[] = "/api/get_point_history_api.php";
inline constexpr char API_GET_HEART_HISTORY[] = "/api/get_heart_history_api.php";
inline constexpr char API_GET_UNLIMITED_TIKCET_HISTORY[] = "/api/get_unlimited_ticket_history_api.php";
inline constexpr char API_GET_POLICY[] = "/api/get_policy_api.php";  // the terms of use
inline constexpr char API_GET_PRIVACY_POLICY[] = "/api/get_privacy_policy_api.php";
// These two are for readers without an account.
inline constexpr char API_GET_INITIAL_POLICY[] = "/api/get_initial_policy_api.php";
inline constexpr char API_GET_INITIAL_PRIVACY_POLICY[] = "/api/get_initial_privacy_policy_api.php";
inline constexpr char API_GET_RECOMMEND_FREE[] = "/api/get_recommend_free_api.php";  // not used
inline constexpr char API_GET_RECOMMEND[] = "/api/get_recommend_api.php";            // stories to read next
// Lists web pages that recommend stories.
inline constexpr char API_GET_STORY_RECOMMEND[] = "/api/get_story_recommend_api.php";
inline constexpr char API_GET_SHOP[] = "/api/get_shop_api.php";
// Sends which bonus the reader has chosen for their plan.
inline constexpr char API_POST_SUBSCRIPTION_SELECT[] = "/api/post_subscription_select_api.php";
inline constexpr char API_GET_SCRIPT[] = "/api/get_script_api.php";
// Tells whether the current account can be restored after another one is moved to this device.
inline constexpr char API_GET_USER_TRANSFER_STATUS[] = "/api/get_user_transfer_status_api.php";
inline constexpr char API_GET_UNLIMITED_TICKET_STORY_LIST[] = "/api/get_unlimited_ticket_story_list_api.php";
inline constexpr char API_GET_UNLIMITED_TICKET_TITLE_LIST[] = "/api/get_unlimited_ticket_title_list_api.php";
// Sends the device's id after a transfer.
inline constexpr char API_IDFV_UPDATE[] = "/api/idfv_update_api.php";
// Reports that the reader plays a character's message, or puts it off.
inline constexpr char API_POST_COMPEL_MESSAGE[] = "/api/post_compel_message_api.php";
// Buys a story, a chapter or another item for points, or starts a beginner's ticket.
inline constexpr char API_POST_EXCHANGE_ITEM[] = "/api/post_exchange_item_api.php";
inline constexpr char API_POST_EXCHANGE_ALL_CHOICE[] = "/api/post_exchange_all_choice_api.php";
// Marks notifications as shown.
inline constexpr char API_POST_NOTIFICATION[] = "/api/post_notification_api.php";
inline constexpr char API_POST_PROFILE[] = "/api/post_profile_api.php";  // sets the reader's name and so on
inline constexpr char API_USER_RESTORE[] = "/api/user_restore_api.php";  // restores a deleted account
inline constexpr char API_GET_USER_RESTORE_INFO[] = "/api/get_user_restore_info_api.php";
// Reports that the reader is back in the app.
inline constexpr char API_RESUME_CHECK[] = "/api/resume_check_api.php";
inline constexpr char API_STORY_DETAIL[] = "/api/story_detail_renewal_api.php";
inline constexpr char API_STORY_END[] = "/api/story_end_api.php";  // reports the end of a script
inline constexpr char API_STORY_END_NEXT_DETAIL[] = "/api/story_end_next_detail_api.php";
// These three add or remove a favourite.
inline constexpr char API_TITLE_FAVORITE[] = "/api/title_favorite_api.php";
inline constexpr char API_STORY_FAVORITE[] = "/api/story_favorite_api.php";
inline constexpr char API_CHARA_FAVORITE[] = "/api/chara_favorite_api.php";
inline constexpr char API_STORY_RATING_REGIST[] = "/api/story_rating_regist_api.php";
inline constexpr char API_STORY_START[] = "/api/story_start_api.php";  // reports the start of a chapter
// Sends the choice that the reader has made in a story, and pays for it if it has a price.
inline constexpr char API_STORY_PAIDSELECT_SELECTED[] = "/api/story_choice_answer_api.php";
inline constexpr char API_STORY_LIST[] = "/api/story_list_api.php";  // not used
inline constexpr char API_GET_TRANSLATE_STORY[] = "/api/get_translate_script_api.php";
// Stores whether a tutorial was shown.
inline constexpr char API_TUTORIAL_REGIST[] = "/api/tutorial_regist_api.php";
// Sends the genres that a new reader chose.
inline constexpr char API_TUTORIAL_SELECT_REGIST[] = "/api/tutorial_select_regist_api.php";
inline constexpr char API_GET_STORY_SCRIPT_LIST_API[] = "/api/get_script_list_api.php";
// The id under which a story is sold.
inline constexpr char API_GET_EXCHANGE_ITEM_ID[] = "/api/get_exchange_item_id_api.php";
inline constexpr char API_POST_TICKET_USE[] = "/api/post_ticket_use_api.php";
inline constexpr char API_GET_TUTORIAL_TITLE_LIST_API[] = "/api/get_tutorial_title_list_api.php";
inline constexpr char API_GET_TUTORIAL_SELECT_API[] = "/api/get_tutorial_select_api.php";
inline constexpr char API_GET_DAILY_FREE_DETAIL[] = "/api/get_daily_free_detail_api.php";
inline constexpr char API_STORY_END_DAILY_FREE[] = "/api/story_end_daily_free_api.php";
// Loads the price of a character of the day, in hearts.
inline constexpr char API_DAILY_FREE_GET_EXCHANGE[] = "/api/get_daily_free_heart_exchange_api.php";
inline constexpr char API_DAILY_FREE_USE_EXCHANGE[] = "/api/use_daily_free_heart_exchange_api.php";
inline constexpr char API_GET_UNLIMITED_TICKET_UPDATE[] = "/api/get_unlimited_ticket_update_api.php";
inline constexpr char API_GET_CAMPAIGN[] = "/api/get_campaign_api.php";              // not used
inline constexpr char API_GET_CAMPAIGN_TITLE[] = "/api/get_campaign_title_api.php";  // campaigns and coupons
inline constexpr char API_GET_COUPON_DETAIL[] = "/api/get_coupon_detail_api.php";
inline constexpr char API_GET_COUPON_LIST[] = "/api/get_coupon_list_api.php";
inline constexpr char API_GIFT_BOX_STOCK_RECEIVE[] = "/api/stock_receive_api.php";  // lists or accepts gifts
inline constexpr char API_SEARCH_TAGS[] = "/api/get_search_tags_api.php";
inline constexpr char API_SEARCH_RESULT[] = "/api/get_search_result_api.php";
inline constexpr char API_GET_CHALLENGE_LIST[] = "/api/get_challenge_list_api.php";
inline constexpr char API_GET_CLEAR_CHALLENGE_LIST[] = "/api/get_clear_challenge_list_api.php";
// Collects the rewards for completed challenges.
inline constexpr char API_CHECK_CHALLENGE[] = "/api/check_challenge_api.php";
inline constexpr char API_GET_PROMOTION_SUMMARY[] = "/api/get_promotion_summary_api.php";
// A quiz that recommends a title.
inline constexpr char API_GET_TITLE_RECOMMEND[] = "/api/get_title_recommend_api.php";
inline constexpr char API_GET_PUSH_NOTICE_DETAIL[] = "/api/get_push_notice_detail_api.php";  // not used
inline constexpr char API_PUSH_RESIST[] = "/api/push_regist_api.php";  // turns notifications on or off
// Reports that the reader has opened a notification.
inline constexpr char API_POST_PUSH_LOG[] = "/api/push_log_call_api.php";
inline constexpr char API_ALBUM_TITLE_LIST[] = "/api/get_title_id_list_owns_album_api.php";
// Declines free plays of a gacha.
inline constexpr char API_POST_BONUS_CHANCE_REJECT[] = "/api/post_bonus_chance_reject_api.php";
// The pictures of a title's album.
inline constexpr char API_ALBUM_LIST[] = "/api/get_album_list_by_title_api.php";
inline constexpr char API_SKIN[] = "/api/get_skin_api.php";  // colours of the header and the footer
inline constexpr char API_GET_DELIVERY_ITEM[] = "/api/get_delivery_item_api.php";  // presents sent by post
// Sends or deletes the reader's postal address.
inline constexpr char API_ADDRESS_INPUT[] = "/api/address_input_api.php";
// Tells the server that the app has started, for the bonus for returning readers.
inline constexpr char API_COMEBACK_BONUS_REGIST[] = "/api/comeback_bonus_regist_api.php";
inline constexpr char API_ERROR_CALL[] = "/api/error_call_api.php";  // reports an error of the app
inline constexpr char API_LOG_CALL[] = "/api/log_call_api.php";      // sends a message for the server's log
inline constexpr char API_EVENT_LOG[] = "/api/event_log_api.php";    // reports taps and opened screens
inline constexpr char API_MYROOM_TOP[] = "/api/myroom_top_api.php";  // all data of "my room"
inline constexpr char API_MYROOM_CHARA_LIST[] = "/api/myroom_chara_list_api.php";
inline constexpr char API_MYROOM_CHARA_FAVORITE[] = "/api/myroom_chara_favorite_api.php";
// Unlocks a character.
inline constexpr char API_MYROOM_CHARA_RELEASE[] = "/api/myroom_chara_release_api.php";
// Changes the character in "my room", or the clothes and other items there.
inline constexpr char API_MYROOM_SETTING[] = "/api/myroom_setting_api.php";
// Counts the reader's candies ("coffee"), which end a character's break.
inline constexpr char API_MYROOM_COOFEE_CHECK[] = "/api/myroom_coffee_check_api.php";
inline constexpr char API_MYROOM_COOFEE_USE[] = "/api/myroom_coffee_use_api.php";
inline constexpr char API_MYROOM_APPEAL[] = "/api/myroom_appeal_api.php";  // reports a touch of the character
// Lists a character's stories, pictures and messages, and which of them the reader has got.
inline constexpr char API_MYROOM_MEMORY[] = "/api/myroom_memory_api.php";
// Lists a character's clothes, lines, backgrounds and music for "my room".
inline constexpr char API_MYROOM_CLOSET[] = "/api/myroom_closet_api.php";
// Offers free plays of a gacha.
inline constexpr char API_MYROOM_BONUS_CHANCE[] = "/api/myroom_bonus_chance_api.php";
inline constexpr char API_GACHA_PLAY[] = "/api/gacha_play_api.php";
inline constexpr char API_GACHA_BACK_NUMBER[] = "/api/gacha_back_number_release.php";  // unlocks an old gacha
inline constexpr char API_GACHA_LIST[] = "/api/gacha_list_api.php";  // running or past gacha events
inline constexpr char API_GACHA_TOP[] = "/api/gacha_top_api.php";    // the data of a gacha event
inline constexpr char API_GACHA_ITEM_LIST[] = "/api/gacha_item_list_api.php";
inline constexpr char API_GET_ITEM_DETAIL[] = "/api/get_item_detail_api.php";
inline constexpr char API_GET_GIFT_USER_INFO[] = "/api/get_gift_user_info.php";  // the receiver of a gift
inline constexpr char API_POST_GIFT[] = "/api/post_gift_api.php";                // gives a story to a friend
inline constexpr char API_USER_TIME_SALE[] = "/api/user_time_sale_api.php";      // a sale for one reader
// Reports that the popup about the sale was shown.
inline constexpr char API_USER_TIME_SALE_POPUP_FLAG_CHANGE[] =
    "/api/user_time_sale_popup_flag_change_api.php";
// These three aren't used.
inline constexpr char API_CHECK_USER_TRANSFER_INFO[] = "/api/check_user_transfer_info_api.php";
inline constexpr char API_USER_TRANSFER_INFO_REGISTER[] = "/api/user_transfer_info_register_api.php";
inline constexpr char API_USER_TRANSFER_PASSWORD_REGISTER[] = "/api/user_transfer_password_register_api.php";
// Checks whether an account can be moved to this device with the reader's passport account.
inline constexpr char API_CHECK_TESSERA_TRANSFER_INFO[] = "/api/check_tessera_transfer_info_api.php";
// Tells whether the reader can unlock a chapter before its release time.
inline constexpr char API_GET_TIME_RELEASE_INFO[] = "/api/get_play_limit_release_api.php";
inline constexpr char API_TIME_RELASE_REQUEST[] = "/api/post_play_limit_release_api.php";
// Starts a story again, from its beginning or from a chapter.
inline constexpr char API_TIME_RELASE_CLEAR[] = "/api/post_play_limit_reset_api.php";
// Reports that the reader has watched a video.
inline constexpr char API_REWARD_PLAY_HISOTRY[] = "/api/reward_play_api.php";
// The roulette's prizes, and whether it can be played.
inline constexpr char API_GET_ROULETTE[] = "/api/get_roulette_api.php";
inline constexpr char API_GET_ROULETTE_RESULT[] = "/api/get_roulette_result_api.php";  // plays the roulette
inline constexpr char API_GET_VOTE_HOME[] = "/api/get_vote_home_api.php";
inline constexpr char API_GET_VOTE_RANKING[] = "/api/get_vote_ranking_api.php";
inline constexpr char API_GET_VOTE_OFFICE[] = "/api/get_vote_office_api.php";  // the characters to vote for
// The numbers of tickets that the reader can choose to vote with.
inline constexpr char API_GET_VOTE_SELECT_NUMBER[] = "/api/get_vote_select_number_api.php";
// Texts with which characters thank the reader for votes.
inline constexpr char API_GET_VOTE_CHARA_COMMENT[] = "/api/get_vote_chara_comment_api.php";
inline constexpr char API_POST_VOTE_TICKET[] = "/api/post_vote_ticket_api.php";  // votes for a character
inline constexpr char API_GET_VOTE_TICKET_NUMBER[] = "/api/get_vote_ticket_number_api.php";
// How many vote tickets the reader gets for a heart.
inline constexpr char API_GET_VOTE_TICKET_CHECK[] = "/api/get_vote_ticket_check_api.php";
// Buys vote tickets for hearts.
inline constexpr char API_USE_VOTE_TICKET_EXCHANGE[] = "/api/use_vote_ticket_exchange_api.php";
inline constexpr char API_REVIEW_LIST[] = "/api/review_list_api.php";
inline constexpr char API_REVIEW_LIKE[] = "/api/review_like_api.php";
inline constexpr char API_REVIEW_CHECK[] = "/api/review_check_api.php";  // checks a text before it is sent
inline constexpr char API_REVIEW_REGIST[] = "/api/review_regist_api.php";
inline constexpr char API_REVIEW_REPORT[] = "/api/review_report_api.php";  // reports an offensive review
inline constexpr char API_REVIEW_SEARCH[] = "/api/review_search_api.php";
inline constexpr char API_ADD_REVIEW_HISTORY[] = "/api/add_review_search_history_api.php";  // not used
inline constexpr char API_BEST_STORY_REGIST[] = "/api/best_story_regist_api.php";  // ranks a favourite story
inline constexpr char API_PROFILE_EDIT[] = "/api/profile_edit_api.php";
inline constexpr char API_PROFILE_IMAGE_LIST[] = "/api/get_profile_image_list_api.php";
// Reports that the reader has opened a story from its review.
inline constexpr char API_REVIEW_HISTORY[] = "/api/add_review_search_history_api.php";
inline constexpr char API_GET_TRANSLATION[] = "/api/get_translation_api.php";
// Gets the present of a campaign's link.
inline constexpr char API_CAMPAIGN_URL_REWARD[] = "/api/campaign_url_reward_api.php";
inline constexpr char API_POST_FB_INFO[] = "/api/post_fb_info_api.php";
inline constexpr char API_POST_APPLE_SIGNIN[] = "/api/post_apple_sign_in_api.php";
inline constexpr char API_REVIEW_USER_PAGE[] = "/api/review_user_page_api.php";
// Loads the complete list of a block of the home screen.
inline constexpr char API_GET_SEEMORE_INFO[] = "/api/get_seemore_info_api.php";
inline constexpr char API_TUTORIAL_VOTE_REGIST[] = "/api/tutorial_vote_regist_api.php";
inline constexpr char API_GET_BUNDLE_DETAIL[] = "/api/bundle_detail_api.php";
inline constexpr char API_DEBUG_BUTTON[] = "/api/debug_button_api.php";
inline constexpr char API_GET_TUTORIAL_INTRODUCTION[] = "/api/get_tutorial_introduction_api.php";

}  // namespace CairnConfig
