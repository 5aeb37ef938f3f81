// The app's constants: its ids, the server's calls and pages, colours, file names.
#pragma once

#include "core/net/api_paths.h"
#include "core/net/colors.h"
#include "core/net/web_page_paths.h"
#include "core/settings.h"

namespace CairnConfig {

inline constexpr char APP_DOMAIN[] = "pirou";  // not used
inline constexpr char APP_NAME[] = "Pirou";
inline constexpr char BUNDLE_VERSION[] = "15.4";               // the app's version, sent to the server
inline constexpr char BUNDLE_VERSION_SHORT[] = "15.3";         // not used
inline constexpr char MIN_SYSTEM_VERSION[] = "9.0";            // not used
inline constexpr char BUNDLE_ID[] = "com.brightmoor.pirou";    // not used
inline constexpr char BUNDLE_NAME[] = "com.brightmoor.pirou";  // not used
inline constexpr char CONTENTS_ID[] = "182";  // the app's id, as the attribution service gets it
inline constexpr char URL_SCHEME[] = "com.brightmoor.g.pirou";  // not used
inline constexpr bool DEVELOP_BUILD_FLAG = false;               // not used

// Pages outside the app.
inline Setting<std::string> STORE_URL{"STORE_URL", "https://store.example/details?id=com.brightmoor.g.pirou"};
// The pages that sell hearts and points, in the shop of the passport service.
inline Setting<std::string> TESSERA_HEART{"TESSERA_HEART",
                                          "https://tessera.example/contents_info?content=8&view=shop&tab=22"};
inline Setting<std::string> TESSERA_POINT{"TESSERA_POINT",
                                          "https://tessera.example/contents_info?content=8&view=shop&tab=23"};
// The link that the app adds to texts that the reader shares, for people who don't have the app.
inline Setting<std::string> SHARE_URL{"SHARE_URL", "https://link.example/pirou"};
inline constexpr char SUPPORT_URL[] = "/ggl/view_inquire.php?d={0}";  // the support's form; {0}: user id

inline constexpr char GACHA_HELP_INFO[] = "gacha_info";       // the help page, for WEBVIEW_HELP_INFO
inline constexpr char GACHA_ITEM_INFO[] = "gacha_item_info";  // the list of items, for WEBVIEW_COMMON_GACHA
// Pictures of a gacha's buttons. COMPLETE: the reader has won all items. RELEASE: unlocks an old gacha.
// MULTI: plays several times at once. FIX: one of the items is certain to be rare.
inline constexpr char GACHA_PLAY_FILE_NAME[] = "common/gacha/common/gacha_event_btn_play.png";
inline constexpr char GACHA_UNABLE_PLAY_FILE_NAME[] = "common/gacha/common/gacha_event_btn_unable.png";
inline constexpr char GACHA_COMPLETE_FILE_NAME[] = "common/gacha/common/gacha_event_btn_complete.png";
inline constexpr char GACHA_RELEASE_FILE_NAME[] = "common/gacha/common/gacha_event_btn_release.png";
inline constexpr char GACHA_MULTI_PLAY_NAME[] = "common/gacha/common/gacha_event_btn_multi_play.png";
inline constexpr char GACHA_MULTI_PLAY_FIX_NAME[] = "common/gacha/common/gacha_event_btn_multi_play_fix.png";

// Not used:
inline constexpr char TUTORIAL_INFO_1[] = "common/tutorial_01.png";
inline constexpr char TUTORIAL_INFO_2[] = "common/tutorial_02.png";
inline constexpr char NEEDLE_OBJECT_FILE_NAME[] = "object_needle.png";
inline constexpr char BRANCH_OBJECT_FILE_NAME[] = "object_display.png";
inline constexpr char FRONT_OBJECT_FILE_NAME[] = "bg_pop_top.png";
inline constexpr char UNDER_OBJECT_FILE_NAME[] = "bg_pop_bottom.png";
inline constexpr char ROD_NEEDLE_OBJECT_FILE_NAME[] = "rod_object_needle.png";
inline constexpr char ROD_BACK_OBJECT_FILE_NAME[] = "rod_object_bg.png";
inline constexpr char ROD_N_OBJECT_FILE_NAME[] = "rod_object_n.png";
inline constexpr char ROD_H_OBJECT_FILE_NAME[] = "rod_object_h.png";
inline constexpr char ROD_SH_OBJECT_FILE_NAME[] = "rod_object_sh.png";
inline constexpr char ROD_LABEL_N_OBJECT_FILE_NAME[] = "rod_object_label_n.png";
inline constexpr char ROD_LABEL_H_OBJECT_FILE_NAME[] = "rod_object_label_h.png";
inline constexpr char ROD_LABEL_SH_OBJECT_FILE_NAME[] = "rod_object_label_sh.png";
inline constexpr char NOVEL_BACKGROUND_IMG_FILE_NAME[] = "background_img.png";
inline constexpr char CHAT_BACKGROUND_IMG_FILE_NAME[] = "chatfiction_background_{0}.png";
inline constexpr char CHAT_HEADER_IMG_FILE_NAME[] = "chatfiction_header_{0}.png";
inline constexpr char CHAT_ICON_IMG_FILE_NAME[] = "{0}_icon.png";
inline constexpr char COMIC_PAGE_IMG_FILE_NAME[] = "{0}_page.png";
inline constexpr char SCRIPT_DL_PATH[] = "{0}contents/{1}/gstory/{2}/scripts/{3}.bytes";
inline constexpr char SCRIPT_SAVE_PATH[] = "{0}/Story/{1}/{2}/{3}.bytes";
inline constexpr char SCRIPT_TEP_PATH[] = "{0}/Story/{1}/{2}/";
inline constexpr char SCRIPT_AUDIO_PATH[] = "{0}{1}/";

inline constexpr int CHAT_STORY_CHAPTER_TYPE = 1;   // not used
inline constexpr int COMIC_STORY_CHAPTER_TYPE = 2;  // not used
inline constexpr int AGE_YOUNGER = 16;  // years; younger readers have the lowest monthly spending limit
inline constexpr int AGE_OLDER = 18;    // years; from this age on, there is no spending limit

// Not used:
inline constexpr int SCREEN_WIDTH = 1500;
inline constexpr int SCREEN_HEIGHT = 1500;
inline constexpr char PUSH_NOTICE_CHANNEL_ID[] = "general_1";
inline constexpr float BGM_VOLUME_DEFAULT = 0.3f;
inline constexpr float BGM_VOLUME_SMALL = 0.1f;

// Kinds of local notifications. LocalPushHelper::Tag adds the id of a story, an item and so on to these
// numbers.
enum class LOCALPUSH_TYPE {
    FiveDaysLeft = 1,  // the reader hasn't opened the app for five days
    TenDaysLeft = 2,
    FifteenDaysLeft = 3,
    TwentyDaysLeft = 4,
    SubscribeAppeal = 10,
    FavoriteStoryNewNotice = 20,  // a favourite title has a new story
    BookmarkStorySale = 30,
    DailyFree = 50,                    // the next character of the day is available
    LimitedItem = 80,                  // an offer for beginners
    BreakEnd = 1000,                   // the character's break in "my room" is over
    Swoonpick = 100000,                // the next chapter of a story that is released over time can be read
    ComeBack = 1000000,                // a bonus for returning readers
    RemindComeBack = 10000000,         // reminds of the bonus for returning readers
    RemindBeginnerBonus = 20000000,    // reminds of the login bonus for beginners
    Birthday = 100000001,              // the reader's birthday
    BeforeBirthday = 200000001,        // a week before the reader's birthday
    BeginnerTicket = 300000000,        // the reader has got the ticket of the second day
    BeginnerTicketNext = 400000000,    // the reader has got the ticket of the third day
    InstallTimeSale = 500000000,       // the last day of a sale
    InstallChallengeWeek = 600000000,  // a week before a challenge ends
    InstallChallengeDay = 700000000,   // a day before a challenge ends
    UserLocalPush = 800000000,         // the server sends its text and time
};

// Delays of local notifications, in seconds. Not used.
enum class LOCALPUSH_TIME {
    TenMin = 10,
    TwoDays = 172800,
    SevenDays = 604800,
    FourteenDays = 1209600,
    TwentyDays = 1728000,
    FiveDays = 432000,
    TenDays = 864000,
    FifteenDays = 1296000,
};

enum class EXCHANGE_ROUTE_TYPE { BookshelfNew = 1 };  // not used

}  // namespace CairnConfig
