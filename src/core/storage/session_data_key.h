// The keys of SessionData, for what outlasts a change of scene, or what a page or a link names. Otherwise
// what opens gets its arguments, and what closes tells its result (shell/popups/close_signal.h).
//
// Each key knows what it holds: anything else doesn't compile. One for something that only a higher layer
// knows stands there, beside its type. All go at the title screen; each group says who sets it, who reads it,
// and whether it goes before.
#pragma once

template <class T>
class SessionKey {
public:
    friend auto operator<=>(SessionKey, SessionKey) = default;
    const void* Id() const { return id_; }

private:
    const void* id_ = this;  // copies keep it
};

namespace SessionDataKey {

// How it is read, unless on its side: set by Begin and the engine, read on the way; until the next story.
inline constexpr SessionKey<bool> CHAT_STORY_FLAG;
inline constexpr SessionKey<bool> COMIC_STORY_FLAG;

// Whether it is a new reader's first one: set by Begin, read at its end; until the next story.
inline constexpr SessionKey<bool> TUTORIAL_START_FLAG;

// The chapter that is read: set when its script comes, read by its screen and what follows; until the next.
inline constexpr SessionKey<int> GSTORY_ID;
inline constexpr SessionKey<int> TITLE_ID;
inline constexpr SessionKey<std::int64_t> SCRIPT_ID;
inline constexpr SessionKey<int> SCENARIO_ID;
inline constexpr SessionKey<int> SCORE;
inline constexpr SessionKey<int> BRANCH_SCORE;
inline constexpr SessionKey<std::vector<int>> SCORE_BASE_LIST;
inline constexpr SessionKey<std::string> TITLE_NAME;
inline constexpr SessionKey<int> CHAPTER_NO;
inline constexpr SessionKey<bool> CHAT_STORY_RESTART_FLAG;

// Notes of the reader's screen for its answers and its end: set and read there; anew with each chapter.
inline constexpr SessionKey<int> STORY_PLAY_GSTORY_ID;
inline constexpr SessionKey<int> STORY_PLAY_SCENARIO_ID;
inline constexpr SessionKey<bool> EXCHANGED_ALL_CHOICE_STORY_FLAG;

// Whether all answers can be had at once: set by replies, read by the reader's screen; gone once offered.
inline constexpr SessionKey<bool> EXCHANGE_ALL_CHOICE_FLAG;

// Whether the next chapters are paid for unasked: set and read by the popup that asks; gone with the scene.
inline constexpr SessionKey<int> SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG;

// What opens again after a story or a film: set before that, taken by the next screen, or gone with it.
inline constexpr SessionKey<int> STORY_DETAIL_POPUP_FLAG;
inline constexpr SessionKey<int> DAILY_FREE_ID;
inline constexpr SessionKey<std::string> WEBVIEW_URL;
inline constexpr SessionKey<int> WEBVIEW_STORY_START_FLAG;
inline constexpr SessionKey<int> MOVIE_GSTORY_ID;
inline constexpr SessionKey<std::string> MOVIE_URL;
inline constexpr SessionKey<int> FINISH_UNLIMITED_TICKET;
inline constexpr SessionKey<int> GACHA_ITEM_DETAIL_STORY_PLAY_FLAG;
inline constexpr SessionKey<bool> TESSERA_CHALLENGE_OPEN_FLAG;

// Lists over the home: set when a story begins there, taken by the home after it; gone on other screens.
inline constexpr SessionKey<int> HOME_SEEMORE_LAYOUT_ID;
inline constexpr SessionKey<int> HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG;
inline constexpr SessionKey<int> HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG;
inline constexpr SessionKey<float> HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_OFFSET_Y;
inline constexpr SessionKey<int> HOME_RECOMMEND_POPUP_LAYOUT_ID;
inline constexpr SessionKey<int> HOME_RECOMMEND_POPUP_OPEN_FLAG;
inline constexpr SessionKey<int> HOME_RECOMMEND_POPUP_STORY_START_FLAG;
inline constexpr SessionKey<int> HOME_RECOMMEND_POPUP_SCROLL_TAP_GSTORY_ID;
inline constexpr SessionKey<int> NEW_STORY_NOTICE_POPUP_FLAG;

// The present box: set by the box and its lists, read when it opens again after a story; kept.
inline constexpr SessionKey<bool> CAMPAIGNPOPUP_OPEN_FLAG;
inline constexpr SessionKey<int> CAMPAIGNPOPUP_SELECT_DISPLAY_MODE;
inline constexpr SessionKey<int> CAMPAIGN_SELECT_TAB;
inline constexpr SessionKey<int> CAMPAIGN_SELECT_TITLE_SORT;
inline constexpr SessionKey<int> CAMPAIGN_SELECT_TITLE_ID;

// Which page a screen shows: set by whoever leads there, and by the screen; read by the screen; kept.
inline constexpr SessionKey<int> HOME_SELECT_TAB;
inline constexpr SessionKey<int> TITLE_SCENE_TITLE_ID;
inline constexpr SessionKey<int> SEARCHTOP_TAB;
inline constexpr SessionKey<int> VOTE_ID;
inline constexpr SessionKey<int> GACHA_EVENT_SCENE_GACHA_ID;

// At what place a screen opens: set likewise; taken by the screen.
inline constexpr SessionKey<int> TITLE_SCENE_SELECT_TAB;
inline constexpr SessionKey<int> TITLE_SCENE_SELECT_TAB_FROM_WEBVIEW;
inline constexpr SessionKey<int> TITLE_SCENE_SELECT_CHARA;
inline constexpr SessionKey<int> GACHA_EVENT_LIST_SCENE_DISPLAY_TAB;
inline constexpr SessionKey<float> BOOKSHELF_SCROLL_LOCAL_POSITION_Y;

// How lists of events and of the album are filtered: set and read by them; kept.
inline constexpr SessionKey<std::vector<int>> GACHA_LIST_SELECT_TITLE_ACTIVE;
inline constexpr SessionKey<std::vector<int>> GACHA_LIST_SELECT_TITLE_BACK;
inline constexpr SessionKey<int> ALBUM_SELECT_TITLE_ID;
inline constexpr SessionKey<int> ALBUM_SELECT_FILTER_ID;
inline constexpr SessionKey<int> ALBUM_TITLE_SELECT_SORT_ID;
inline constexpr SessionKey<int> ALBUM_SCROLL_VERTICAL_POSITION;

// How the app was started: set by links and the first steps, read by the title screen and the first story.
inline constexpr SessionKey<std::string> DEEP_LINK_URI;
inline constexpr SessionKey<bool> THREED_TOUCH_START_FLAG;
inline constexpr SessionKey<int> TUTORIAL_TITLE_TOKEN_ID;
inline constexpr SessionKey<bool> TUTORIAL_TITLE_RECOMMEND;
inline constexpr SessionKey<bool> PROLOGUE_TUTORIAL_FLAG;

// What the home has shown in this run: set and read by its popups and the shop's guides; kept.
inline constexpr SessionKey<bool> STARTUPOPUP_FLAG;
inline constexpr SessionKey<bool> BEGINNER_SET_POPUP_FLAG;
inline constexpr SessionKey<bool> SUBSCRIPTION_POPUP_FLAG;
inline constexpr SessionKey<bool> SUBSCRIPTION_POPUP_FLAG_HOME;
inline constexpr SessionKey<bool> SUBSCRIPTION_POPUP_FLAG_SHOP;
inline constexpr SessionKey<bool> FAVORITE_TITLE_POPUP_FLAG;
inline constexpr SessionKey<bool> CONTINUE_PANLE_OPEN_FLAG;
inline constexpr SessionKey<bool> NEXT_FREE_STORY_PANEL_FLAG;
inline constexpr SessionKey<bool> LEAD_POPUP_DISPLAY_FLAG;

// Whether the home has a button for the character of the day: set by the home, read there; off once they met.
inline constexpr SessionKey<bool> DAILY_FREE_ICON_FLAG;

// Whether the next home is the renewed one: set and read by the catalogue; kept.
inline constexpr SessionKey<bool> HOME_RENEWAL;

// Badges of the footer: set by the home, read by the footer; off once the reader has looked.
inline constexpr SessionKey<bool> FOOTER_CHALLENGE_BADGE_FLAG;
inline constexpr SessionKey<int> FOOTER_CHALLENGE_CLEAR_COUNT;
inline constexpr SessionKey<bool> FOOTER_GACHA_FREE_FLAG;
inline constexpr SessionKey<bool> FOOTER_YOUR_BIRTHDAY_MESSAGE_FLAG;
inline constexpr SessionKey<bool> FOOTER_HIS_BIRTHDAY_MESSAGE_FLAG;

// The room: set and read by its screen and popups; off once shown.
inline constexpr SessionKey<bool> MYROOM_FIRST_LEVEL_UP_FLAG;
inline constexpr SessionKey<int> MYROOM_BONUS_POPUP_DISPLAY_FLAG;
inline constexpr SessionKey<int> MYROOM_COMPEL_MESSAGE_CHECK_FLAG;

// The shop: set by the till and the store, read by both and the home; kept.
inline constexpr SessionKey<bool> AGE_VERIFY_FLAG;
inline constexpr SessionKey<int> MONTH_PAYMENT_LIMIT;
inline constexpr SessionKey<bool> GOOGLE_PLAY_POINTS_POPUP;

// An account that moves here: set by the popup that asks for it, taken by the screen that fetches it.
inline constexpr SessionKey<std::string> PRIVATE_CODE;
inline constexpr SessionKey<std::string> PASSWORD;

// The reader's other accounts: set by replies, read by the developers' tools; kept.
inline constexpr SessionKey<std::string> APPLE_USER_ID;
inline constexpr SessionKey<std::string> APPLE_EMAIL;
inline constexpr SessionKey<std::string> APPLE_FULLNAME;
inline constexpr SessionKey<std::string> APPLE_IDENTITY_TOKEN;

// By which way a reader has come: set by the screens, read by the event log; until the next way. A banner's
// has its picture, too.
inline constexpr SessionKey<std::string> EVENT_LOG_EXCHANGE_ROUTE;
inline constexpr SessionKey<std::string> EVENT_LOG_STORY_START_ROUTE;
inline constexpr SessionKey<std::string> EVENT_LOG_STORY_DETAL_ROUTE;
inline constexpr SessionKey<std::string> EVENT_LOG_BANNER_ROUTE;

// What a tap is reported with: set by tabs and popups, read by what is tapped next; gone with the screen.
inline constexpr SessionKey<int> TAPLOG_HOME_TAB_ID;
inline constexpr SessionKey<int> TAPLOG_BUY_ROUTE;

// Which ranking is known: set by its screen, read by its next call; gone with another event.
inline constexpr SessionKey<std::string> VOTE_RANKING_LATEST_UPDATE_DATE;

}  // namespace SessionDataKey
