// Pages of the server that open inside the app, with {0} to {5} to fill in. The value of "tf" is the name of
// a page, encoded by EncryptUtility.
#pragma once

namespace CairnConfig {

inline constexpr char WEBVIEW_HOWTOPLAY_URL[] = "/webview/howtoplay.php";
inline constexpr char WEBVIEW_NEWS_TOPICS_URL[] = "/webview/news_topics.php";
inline constexpr char WEBVIEW_ENQUETE_URL[] = "/webview/enquete.php";           // a survey
inline constexpr char WEBVIEW_SCHEDULE_URL[] = "/webview/schedule_list.php";    // release dates of stories
inline constexpr char WEBVIEW_INQUIRY_URL[] = "/webview/inquiry.php";           // not used
inline constexpr char WEBVIEW_POLICY_URL[] = "/webview/policy.php";             // not used
inline constexpr char WEBVIEW_QUESTION_URL[] = "/webview/question_topics.php";  // frequent questions
inline constexpr char WEBVIEW_TUTORIAL_URL[] = "/webview/tutorial.php?c={0}";   // not used
inline constexpr char WEBVIEW_VIP_URL[] = "/webview/vip_page.php";              // not used
// Introduces a title.
inline constexpr char WEBVIEW_COMMON_TITLE[] = "/webview/common_title.php?tf=12HxbKtxJ&tid={0}";
inline constexpr char WEBVIEW_SPECIAL_ITEM_URL[] = "/webview/special_item.php?g={0}";  // describes a story
inline constexpr char WEBVIEW_CAMPAIGN_ITEM[] = "/webview/campaign_item.php?ca={0}";   // describes a campaign
// The form for transferring purchases, which the title screen opens.
inline constexpr char WEBVIEW_ZEPH_TRANSFER[] = "/webview/zeph_transfer/input.php";
inline constexpr char WEBVIEW_COMMON_TUTORIAL[] = "/webview/common.php?tf={0}";  // not used
inline constexpr char WEBVIEW_SPECIAL_THANKS[] = "/webview/common.php?tf=52SUdmCkmf0XrKtYXItUp";
// A page about a vote: {0} is the vote, {1} the page, such as VOTE_HOWTO.
inline constexpr char WEBVIEW_COMMON_VOTE[] = "/webview/vote_event/vote_common.php?vote={0}&tf={1}";
inline constexpr char WEBVIEW_VOTE_NEWS_TOPICS[] = "/webview/vote_event/vote_topics.php?vote={0}";
inline constexpr char WEBVIEW_VOTE_HISTORY[] = "/webview/vote_event/vote_history.php?vote={0}";
inline constexpr char WEBVIEW_VOTE_TICKET_HISTORY[] = "/webview/vote_event/vote_ticket_history.php?vote={0}";
inline constexpr char WEBVIEW_COMMON_GACHA[] =
    "/webview/gacha_event/gacha_event_common.php?gacha={0}&tf={1}&gacha_image={2}&n={3}&r={4}&sr={5}";
// How likely each kind of item is in a gacha.
inline constexpr char WEBVIEW_GACHA_RATE[] =
    "/webview/common.php?tf=11CUXh0xXwSuXKCg&gacha_image={0}&n={1}&r={2}&sr={3}";
inline constexpr char WEBVIEW_HELP_INFO[] = "/webview/help_info.php?tf={0}";
inline constexpr char WEBVIEW_MYROOM_SCORE_HISTORY[] = "/webview/myroom_score_history.php?charaid={0}";
inline constexpr char WEBVIEW_HOME_DAILY_FREE_HELP[] = "/webview/help_info.php?tf=11CxXMtYbwCVObCg";
inline constexpr char WEBVIEW_MYROOM_NOTICE_HELP[] = "/webview/help_info.php?tf=11tvbatUolvU34HxbhCg";
inline constexpr char WEBVIEW_GIFT_HELP_URL[] = "/webview/gift_help.php";
// Information before a vote begins.
inline constexpr char WEBVIEW_VOTE_SCENE_EVENT[] = "/webview/vote_event/event_info.php?vote={0}";
// Explains the presents on the reader's birthday.
inline constexpr char WEBVIEW_BIRTHDAY_CAUTION[] = "/webview/birthday_caution.php";
// Explains notifications about favourite titles.
inline constexpr char WEBVIEW_PUSH_NOTICE_INFO[] = "/webview/help_info.php?tf=12SYsz0XoItkAMDUJ";
// Asks new readers to allow notifications.
inline constexpr char WEBVIEW_PUSH_PERMIT[] = "/webview/common.php?tf=62HxJa0YQIDq-e0qA";
inline constexpr char WEBVIEW_TESSERA_LINK[] = "/webview/tessera.php?kmop_uid={0}&platform_id={1}";
inline constexpr char WEBVIEW_TESSERA_TRANSFER[] = "/webview/tessera_transfer.php?kmop_uid={0}";
// What to know before moving an account, or linking a passport account.
inline constexpr char WEBVIEW_TESSERA_CAUTION[] = "/webview/common.php?tf=00SYJaHkJzCJrFCqJBtvr4";
// Advertises the passport service's shop.
inline constexpr char WEBVIEW_TESSERA_SHOP[] = "/webview/common.php?tf=20HYJaSkJECJQaDYQ6";
// The form for a postal address.
inline constexpr char WEBVIEW_PRIVACY_INFO[] = "/webview/privacy_info.php?p={0}&id={1}&n={2}";

// The vote's help pages: values for {1} in WEBVIEW_COMMON_VOTE.
inline constexpr char VOTE_HOWTO[] = "11HuoKCsoNtkHKtE";
// Shown at the first visit to a vote.
inline constexpr char VOTE_TUTORIAL_INFO_1[] = "90HurBDJrBHqgISumf07o6";
// Shown after the reader's first vote.
inline constexpr char VOTE_TUTORIAL_INFO_2[] = "00SVrBDJrBSqgIHVmf07oz";

}  // namespace CairnConfig
