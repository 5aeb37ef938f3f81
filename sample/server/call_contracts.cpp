// The fields that each call must have, and the call that must come before it. A new call needs a line here:
//
//     {API_POST_GIFT, "text receive_user_id, int m_exchange_item_id", API_GET_GIFT_USER_INFO},
//
// This line says that API_GET_GIFT_USER_INFO must come first. Fields that both calls have must be equal, here
// the receiver. "int? count" may be missing or null, and "int[] ids" is a list. A call with several sets of
// fields has a line for each.

#include "sample/server/call_contracts.h"

#include "core/net/cairn_config.h"
#include "core/net/tc_app_config.h"

using namespace CairnConfig;
using namespace Tacet::TcAppConfig;

namespace {

using Sample::AllowedCallers;

// The description of the device, shared by four calls: the registration, the device update and
// both transfers. None of its ten fields has a question mark, so each must be there and not be
// null; connection_type is the one number, and even device_time is text. The string has no comma
// at either end, so a line that puts fields before it must end its own text with a comma and a
// space. Without them, tessera_uid and the next type would run together as "tessera_uidtext".
// API_GET_COMMON_USER lists four of these fields by itself and doesn't follow a change made here.
const std::string kDevice =
    "text device_name, text carrier, text os_version, text timezone, text push_token, int connection_type, "
    "text language_code, text country_code, text device_time, text device_uid";
// Used unchanged for API_GET_HOME and API_GET_HOME_RENWEAL, so a required field added here is
// expected from both screens. Only the first two fields are required now. In "int[]?
// reccomend_list" the question mark follows the brackets: the list as a whole may be missing or
// null. The four dates are optional one by one, so an answer can't count on one because another is
// there. The names are the keys of the call's fields, which makes their spelling part of the
// format: another spelling here would describe another field.
const std::string kHome =
    "int user_install_type, int player_type, int[]? reccomend_list, text? bookshelf_reading_latest_date, "
    "text? bookshelf_purchased_latest_date, text? bookshelf_bookmark_latest_date, "
    "text? bookshelf_new_latest_date";
// What the three lines for the end of a story have in common. API_STORY_END takes it alone or with
// two more fields, API_STORY_END_DAILY_FREE only with them. All three name API_STORY_START as the
// earlier call and share scenario_id with it: after a start with 12, an end with 12 matches and
// one with 13 doesn't. A type belongs to the call, not to the name: gstory_id is text here but a
// number in API_STORY_DETAIL, and choice_answer is an optional object here but a number in
// API_STORY_PAIDSELECT_SELECTED.
const std::string kEnd =
    "object? choice_answer, text gstory_id, int scenario_id, int title_id, int reward_chapter_appli_flag";
// Closes the fields of two lines, one of API_POST_EXCHANGE_ITEM and that of API_POST_TICKET_USE.
// PURCHASE_API, API_POST_GIFT and the line with only ticket_m_get_item_id do without it, so a
// field added here doesn't reach them. The flag is required and is text; route may be missing.
// Like the strings around it, this one must stay above kTerms: the globals of a file are
// initialised from top to bottom, and the table reads these strings while it is built.
const std::string kPurchase = "text push_notification_setting_flag, text? route";
// Used by the line of API_ADDRESS_INPUT that stores an address; the line with isDelete needs only
// id and num besides. All eight parts of the address are optional, so the answer must cope with
// gaps, for which Request::Text returns an empty string. A call with nothing but id and num
// satisfies the first line, since isUpdate may be missing too, but not the second, where isDelete
// is required. isDelete is therefore what tells a removal from an entry without any text.
const std::string kAddress =
    "int id, int num, text? last_name, text? first_name, text? zipcode, text? address1, text? address2, "
    "text? address3, text? phone_number, text? email";

// Each entry holds the path, the fields, the earlier call and the allowed callers. The last two
// can be left out, but {} must fill the third place if the fourth is given. Empty fields mean that
// the call needs none. Fields are compared with the earlier call by name: API_REVIEW_CHECK has
// four lines, and API_REVIEW_REGIST must repeat the rating_number, review_title and review_comment
// that were checked, while API_PROFILE_EDIT must repeat nickname and introduction. Where no name
// is shared, as with API_GET_ROULETTE and its result, only the order counts.
const Sample::CallContract kTerms[] = {
    // Start of the app
    {TACET_USER_REGISTRATION_API_URL, kDevice, {}, AllowedCallers::Anybody},
    {TACET_DEVICE_INFO_UPDATE_API_URL, kDevice},
    {TACET_ADID_REGISTRATION_API_URL, "text ad_id, text device_uid"},
    {API_COMEBACK_BONUS_REGIST, ""},
    {API_GET_COMMON_USER,
     "text country_code, text language_code, text device_time, int connection_type, "
     "text push_notification_setting_flag"},
    {API_GET_MASTER_CHECK, ""},
    {API_RESUME_CHECK, ""},
    {API_GET_UNLIMITED_TICKET_UPDATE, ""},
    {TACET_DOWNLOAD_API_URL, "int[] download_group_list"},

    // Reports
    {API_ERROR_CALL, "text content, int error_type", {}, AllowedCallers::Anybody},
    {API_LOG_CALL, "text content, int log_type", {}, AllowedCallers::Anybody},
    {API_EVENT_LOG,
     "text action, text screen, text popup, text button, text params",
     {},
     AllowedCallers::Anybody},
    {API_POST_PUSH_LOG, "text reserve_id, text wakeup_type"},

    // The account, the menu, translations and parcels
    {API_GET_INITIAL_POLICY, "", {}, AllowedCallers::Anybody},
    {API_GET_INITIAL_PRIVACY_POLICY, "", {}, AllowedCallers::Anybody},
    {API_GET_POLICY, ""},
    {API_GET_PRIVACY_POLICY, ""},
    {API_GET_MYPAGE, ""},
    {API_GET_ADVERTISEMENT, ""},
    {API_POST_PROFILE, "text first_name, text last_name"},
    {API_POST_PROFILE, "text nickname, text first_name, text last_name, int birthday"},
    {API_SKIN, ""},
    {API_PUSH_RESIST, "text push_type, text title_id, text ignore_push_flag"},
    {API_GET_TRANSLATION, "int language_code, int translation_type, int? id, int? level"},
    {API_GET_TRANSLATE_STORY, "text src_file_path, text lang, text contents, text gstory_id"},
    {API_GET_DELIVERY_ITEM, "int page"},
    {API_ADDRESS_INPUT, kAddress + ", int? isUpdate"},
    {API_ADDRESS_INPUT, "int id, int num, int isDelete"},

    // Transfer to another device, and restoring an account after a year
    {API_GET_USER_TRANSFER_STATUS, ""},
    {TACET_TRANSFER_API_URL,
     "text private_code, text password, text mail_address, text? transfer_uid, " + kDevice},
    {API_CHECK_TESSERA_TRANSFER_INFO, "text crypt_uid_time"},
    {TACET_TRANSFER_TESSERA_API_URL, "text tessera_uid, " + kDevice, API_CHECK_TESSERA_TRANSFER_INFO},
    {API_IDFV_UPDATE, "text device_uid"},
    {API_GET_USER_RESTORE_INFO, "int restore_type", {}, AllowedCallers::AlsoDeleted},
    {API_GET_USER_RESTORE_INFO,
     "int restore_type, text private_code, text password",
     {},
     AllowedCallers::AlsoDeleted},
    {API_USER_RESTORE, "int restore_type", {}, AllowedCallers::AlsoDeleted},
    {API_USER_RESTORE, "int restore_type, text private_code, text password", {}, AllowedCallers::AlsoDeleted},

    // Tutorials, and questions that help to find a title
    {API_TUTORIAL_REGIST, "int display_flag, int title_id, int tutorial_id"},
    {API_GET_TUTORIAL_INTRODUCTION, "int tutorial_type"},
    {API_GET_TUTORIAL_TITLE_LIST_API, ""},
    {API_GET_TUTORIAL_SELECT_API, ""},
    {API_TUTORIAL_SELECT_REGIST, "int[] selected_id, int[] auto_selected_id, int tutorial_id",
     API_GET_TUTORIAL_SELECT_API},
    {API_GET_TITLE_RECOMMEND, "int? m_title_recommend_question_id"},

    // The home screen and the bookshelf
    {API_GET_HOME, kHome},
    {API_GET_HOME_RENWEAL, kHome},
    {API_GET_HOME_USER_CHECK, ""},
    {API_GET_HOME_CAPTION, "int[] gstory_id"},
    {API_GET_HOME_RECOMMEND, "int home_recommend_type"},
    {API_GET_HOME_ADVERTISEMENT, "text lead_uid"},
    {API_SEND_CLICK_ADVERTISEMENT, "int target_type, int target_id"},
    {API_POST_NOTIFICATION, "int[] m_notification_popup_id"},
    {API_GET_PROMOTION_SUMMARY, ""},
    {API_GET_SEEMORE_INFO, "int layout_id, int layout_type, int popup_id"},
    {API_GET_SEEMORE_INFO, "int layout_id, int group_id, int popup_id"},
    {API_GET_BOOKSHELF, "text? last_get_date, int offset"},

    // Search, titles and stories
    {API_SEARCH_TAGS, ""},
    {API_SEARCH_RESULT,
     "int category, int sort_type, int order_type, text[] free_words, text[] tags, "
     "int limit_min, int limit_max"},
    {API_GET_RANKING_TAB, ""},
    {API_REVIEW_SEARCH, ""},
    {API_REVIEW_HISTORY, "int m_gstory_id, int u_story_review_id, int review_get_type"},
    {API_TITLE_TOP, "int title_id"},
    {API_TITLE_FAVORITE, "text favorite_flag, text title_id"},
    {API_STORY_FAVORITE, "text favorite_flag, text gstory_id"},
    {API_CHARA_FAVORITE, "text favorite_flag, text chara_id"},
    {API_STORY_DETAIL, "int gstory_id, int reward_chapter_appli_flag"},
    {API_BEST_STORY_REGIST, "int gstory_id, int rank"},

    // Reading
    {API_GET_SCRIPT, "int scenario_id"},
    {API_GET_SCRIPT, "int scenario_id, int gstory_id, int title_id, int chapter_id"},
    {API_GET_STORY_SCRIPT_LIST_API, "int gstory_id"},
    {API_STORY_START, "int scenario_id"},
    {API_STORY_PAIDSELECT_SELECTED,
     "int gstory_id, text scenario_id, int sheet_id, int choice_answer, "
     "int coupon_m_get_item_id, int? tutorial_id",
     API_STORY_START},
    {API_STORY_END, kEnd, API_STORY_START},
    {API_STORY_END, kEnd + ", int daily_free_id, int story_skip_flag", API_STORY_START},
    {API_STORY_END_DAILY_FREE, kEnd + ", int daily_free_id, int story_skip_flag", API_STORY_START},
    {API_STORY_END_NEXT_DETAIL, "int gstory_id, int chapter_id, int next_chapter_id, int? recommend_flag"},
    {API_STORY_RATING_REGIST, "int gstory_id, int rating_number"},
    {API_GET_STORY_RECOMMEND, "int player_type"},
    {API_GET_RECOMMEND, "flag free_gstory_recommend_flag, int read_gstory_id, int next_gstory_id"},
    {API_GET_RECOMMEND, "int free_gstory_recommend_flag, int read_gstory_id"},
    {API_GET_RECOMMEND, "int title_id, int chara_id, int? next_gstory_id"},
    {API_GET_RECOMMEND, "int next_gstory_id"},

    // Chapters that open after some time, and videos for rewards
    {API_GET_TIME_RELEASE_INFO, "int chapter_id"},
    {API_TIME_RELASE_REQUEST, "int chapter_id", API_GET_TIME_RELEASE_INFO},
    {API_TIME_RELASE_CLEAR, "int gstory_id, int? chapter_id"},
    {API_REWARD_PLAY_HISOTRY,
     "int reward_type, int play_flag, int? m_roulette_id, int? m_exchange_item_id, int? m_chara_id"},

    // Purchases
    {API_GET_SHOP, "int bonus_set_appli_flag"},
    {PURCHASE_API, "text purchase_data, text? pf_price"},
    {API_POST_SUBSCRIPTION_SELECT, "int m_subscription_select_id"},
    {API_GET_SUBSCRIPTION_STORY_HISTORY, ""},
    {API_GET_POINT_HISTORY, ""},
    {API_GET_HEART_HISTORY, ""},
    {API_GET_UNLIMITED_TIKCET_HISTORY, ""},
    {API_GET_BUNDLE_DETAIL, "int m_bundle_id"},
    {API_GET_EXCHANGE_ITEM_ID, "int m_gstory_id"},
    {API_GET_EXCHANGE_ITEM_ID, "int m_bundle_id"},
    {API_GET_EXCHANGE_ITEM, "int m_exchange_item_id, int? exchange_count, text? coupon_m_get_item_id"},
    {API_POST_EXCHANGE_ITEM,
     "int m_exchange_item_id, int? exchange_count, text? coupon_m_get_item_id, " + kPurchase,
     API_GET_EXCHANGE_ITEM},
    {API_POST_EXCHANGE_ITEM, "int ticket_m_get_item_id"},
    {API_POST_TICKET_USE, "int m_gstory_id, " + kPurchase},
    {API_POST_EXCHANGE_ALL_CHOICE, "int all_choice_heart_number, int m_gstory_id"},
    {API_USER_TIME_SALE, "int? m_gstory_id"},
    {API_USER_TIME_SALE_POPUP_FLAG_CHANGE, "int m_gstory_id", API_USER_TIME_SALE},

    // Presents, campaigns, coupons, tickets, daily free chapters and challenges
    {API_GET_GIFT_USER_INFO, "text receive_user_id, int exchange_item_id"},
    {API_POST_GIFT, "text receive_user_id, int m_exchange_item_id", API_GET_GIFT_USER_INFO},
    {API_GIFT_BOX_STOCK_RECEIVE, "text u_stock_id"},
    {API_GET_CAMPAIGN_TITLE, ""},
    {API_CAMPAIGN_URL_REWARD, "text url_parameter"},
    {API_GET_COUPON_DETAIL, "int m_get_item_id"},
    {API_GET_COUPON_LIST, "int m_gstory_id"},
    {API_GET_UNLIMITED_TICKET_TITLE_LIST, "int m_unlimited_ticket_id"},
    {API_GET_UNLIMITED_TICKET_STORY_LIST, "int m_unlimited_ticket_id, int m_title_id"},
    {API_GET_DAILY_FREE_DETAIL, "int m_daily_free_id"},
    {API_DAILY_FREE_GET_EXCHANGE, "int daily_free_id"},
    {API_DAILY_FREE_USE_EXCHANGE, "int daily_free_id"},
    {API_GET_CHALLENGE_LIST, "int challenge_type"},
    {API_GET_CLEAR_CHALLENGE_LIST, ""},
    {API_CHECK_CHALLENGE, "int? m_challenge_id"},

    // Gacha events and the roulette
    {API_GACHA_LIST, "int get_list_type"},
    {API_GACHA_TOP, "int m_gacha_series_id"},
    {API_GACHA_PLAY,
     "int m_gacha_series_id, int free_gacha_appli_flag, int gacha_type, int play_number, "
     "int coupon_m_get_item_id, int coupon_number, int coupon_discount"},
    {API_GACHA_BACK_NUMBER, "int m_gacha_series_id"},
    {API_GACHA_ITEM_LIST, "int m_gacha_series_id"},
    {API_GET_ITEM_DETAIL, "int m_get_item_id"},
    {API_GET_ROULETTE, ""},
    {API_GET_ROULETTE_RESULT, "int m_roulette_id", API_GET_ROULETTE},

    // The room and the album
    {API_MYROOM_TOP, ""},
    {API_MYROOM_CHARA_LIST, ""},
    {API_MYROOM_CHARA_FAVORITE, "text favorite_flag, text m_chara_id"},
    {API_MYROOM_CHARA_RELEASE, "int m_get_item_id", API_MYROOM_CHARA_LIST},
    {API_MYROOM_SETTING, "int chara_id"},
    {API_MYROOM_SETTING, "int chara_id, int setting_type, int setting_id"},
    {API_MYROOM_SETTING, "int chara_id, int[] setting_type, int[] setting_id"},
    {API_MYROOM_APPEAL, "int chara_id"},
    {API_MYROOM_COOFEE_CHECK, "int chara_id"},
    {API_MYROOM_COOFEE_USE, "int chara_id, int use_type", API_MYROOM_COOFEE_CHECK},
    {API_MYROOM_MEMORY, ""},
    {API_MYROOM_CLOSET, "int chara_id"},
    {API_MYROOM_BONUS_CHANCE, "int m_gacha_series_id"},
    {API_POST_BONUS_CHANCE_REJECT, "int m_gacha_series_id", API_MYROOM_BONUS_CHANCE},
    {API_POST_COMPEL_MESSAGE, "int m_gstory_id, int play_message_type"},
    {API_ALBUM_TITLE_LIST, ""},
    {API_ALBUM_LIST, "int title_id"},

    // Votes
    {API_GET_VOTE_HOME, "int m_vote_id"},
    {API_GET_VOTE_RANKING, "text latest_update_date"},
    {API_GET_VOTE_OFFICE, "int m_vote_group_id"},
    {API_GET_VOTE_CHARA_COMMENT, "int vote_id"},
    {API_GET_VOTE_TICKET_NUMBER, "int vote_id"},
    {API_GET_VOTE_TICKET_CHECK, "int vote_id"},
    {API_USE_VOTE_TICKET_EXCHANGE, "int vote_id, int use_heart, int get_ticket", API_GET_VOTE_TICKET_CHECK},
    {API_GET_VOTE_SELECT_NUMBER, "int vote_id, int vote_chara_id, int group_id"},
    {API_POST_VOTE_TICKET, "int vote_id, int vote_chara_id, int group_id, int use_ticket, int rate",
     API_GET_VOTE_SELECT_NUMBER},
    {API_TUTORIAL_VOTE_REGIST, "int vote_id, int tutorial_type"},

    // Reviews and profiles
    {API_REVIEW_LIST, "int m_gstory_id, int sort_type, int page"},
    {API_REVIEW_LIKE, "int u_story_review_id"},
    {API_REVIEW_CHECK, "int check_type"},
    {API_REVIEW_CHECK, "int check_type, int rating_number, text review_title, text review_comment"},
    {API_REVIEW_REGIST,
     "int m_gstory_id, int rating_number, text review_title, text review_comment, "
     "int spoil_flag, int private_flag",
     API_REVIEW_CHECK},
    {API_REVIEW_CHECK, "int check_type, text nickname, text introduction"},
    {API_PROFILE_EDIT,
     "int profile_image_id, text nickname, text introduction, text first_name, text last_name, "
     "int birthday, int private_flag",
     API_REVIEW_CHECK},
    {API_PROFILE_IMAGE_LIST, ""},
    {API_REVIEW_CHECK, "int check_type, int u_story_review_id, int report_type"},
    {API_REVIEW_REPORT, "int u_story_review_id, int report_type, text report_comment", API_REVIEW_CHECK},
    {API_REVIEW_USER_PAGE,
     "int u_story_review_id, int tab_id, int sort_type, int like_sort_type, int page, "
     "int user_info_get_flag, int first_display_flag, int return_edit_popup_flag, "
     "int profile_flag"},

    // Developer tools
    {API_DEBUG_BUTTON, "int debug_type, int? gacha_id, text? debug_datetime"},
};

}  // namespace

// Returns a view of the table, not a copy; it stays valid until the program ends, and its length
// follows from the array. The entries aren't sorted, and the lines of one path can lie apart, as
// those of API_REVIEW_CHECK do. A caller must therefore look at every line of a path before it
// rejects a call: API_GET_RECOMMEND has four, and a call with title_id and chara_id fits only the
// third. Don't call this from the constructor of another file's global object, because the table
// may not be built yet at that point.
std::span<const Sample::CallContract> Sample::AllContracts() { return kTerms; }
