// The keys of SessionData.
//
// Use these keys only for values that must outlast a change of scene, or that web pages and links set.
// Otherwise, pass arguments to the screen or popup that you open, and let it return its result
// (shell/popups/close_signal.h).
//
// Each key has a type, and other values don't compile. If only a higher layer has the type, the key is
// declared there. All values are deleted at the title screen. The comment above each group says which screens
// set and read the values, and whether they are deleted earlier.
#pragma once

template <class T>
class SessionKey {
public:
    friend auto operator<=>(SessionKey, SessionKey) = default;
    const void* Id() const { return id_; }

private:
    const void* id_ = this;  // copies of the key keep this id
};

namespace SessionDataKey {

// The type of the current story. Set when it starts, read while it runs. Reset at its end.
inline constexpr SessionKey<bool> CHAT_STORY_FLAG;
inline constexpr SessionKey<bool> COMIC_STORY_FLAG;

// Whether this is a new reader's first story. Set when it starts, read at its end. Kept until the next story.
inline constexpr SessionKey<bool> TUTORIAL_START_FLAG;

// The chapter that the reader has opened. Set when the story starts and when its script is loaded, read by
// its screen and the next ones. Chapters that follow in the same scene change only some of these values.
inline constexpr SessionKey<int> GSTORY_ID;
inline constexpr SessionKey<int> TITLE_ID;
inline constexpr SessionKey<std::int64_t> SCRIPT_ID;
inline constexpr SessionKey<int> SCENARIO_ID;
inline constexpr SessionKey<int> SCORE;  // the love score
inline constexpr SessionKey<int> BRANCH_SCORE;
inline constexpr SessionKey<std::vector<int>> SCORE_BASE_LIST;  // scores at which the next ranks begin
inline constexpr SessionKey<std::string> TITLE_NAME;
inline constexpr SessionKey<int> CHAPTER_NO;
inline constexpr SessionKey<bool> CHAT_STORY_RESTART_FLAG;  // true: the chat continues where it was left

// State of the screen that plays a chapter. Reset with each chapter.
inline constexpr SessionKey<int> STORY_PLAY_GSTORY_ID;  // the current story; GSTORY_ID may be outdated
inline constexpr SessionKey<int> STORY_PLAY_SCENARIO_ID;
// true: the reader has bought all choices of the story since the chapter began
inline constexpr SessionKey<bool> EXCHANGED_ALL_CHOICE_STORY_FLAG;

// Whether the app may offer to unlock all choices of a story at once. Set by replies, read at the start of a
// chapter and after a story. Reset when the offer opens.
inline constexpr SessionKey<bool> EXCHANGE_ALL_CHOICE_FLAG;

// Whether the next chapters are paid for without asking: a TimeReleasePopupController::SkipPopupStatus. Set
// by the popup that asks, also read at the end of each script. Deleted when the reader leaves the story or
// begins another.
inline constexpr SessionKey<int> SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG;

// Most of these keys say which popup or page opens when the reader returns from a story, a movie or a
// website. They are deleted when it opens.
inline constexpr SessionKey<int> STORY_DETAIL_POPUP_FLAG;
inline constexpr SessionKey<int> DAILY_FREE_ID;
inline constexpr SessionKey<std::string> WEBVIEW_URL;
inline constexpr SessionKey<int> WEBVIEW_STORY_START_FLAG;  // 1: the page stays until a story starts
inline constexpr SessionKey<int> MOVIE_GSTORY_ID;           // story whose details started the movie
inline constexpr SessionKey<std::string> MOVIE_URL;
inline constexpr SessionKey<int> FINISH_UNLIMITED_TICKET;            // 1: open the shop; a ticket has expired
inline constexpr SessionKey<int> GACHA_ITEM_DETAIL_STORY_PLAY_FLAG;  // 1: offer a bonus play of the gacha
inline constexpr SessionKey<bool> TESSERA_CHALLENGE_OPEN_FLAG;

// Lists on the home screen that open again after a story. Set by these lists and when a story starts, read by
// the next home screen. Most are deleted when another screen opens.
inline constexpr SessionKey<int> HOME_SEEMORE_LAYOUT_ID;  // id of the block whose full list a link opens
inline constexpr SessionKey<int> HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG;
inline constexpr SessionKey<int> HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG;
inline constexpr SessionKey<float> HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_OFFSET_Y;  // units scrolled
inline constexpr SessionKey<int> HOME_RECOMMEND_POPUP_LAYOUT_ID;  // id of the block with reviews
inline constexpr SessionKey<int> HOME_RECOMMEND_POPUP_OPEN_FLAG;
inline constexpr SessionKey<int> HOME_RECOMMEND_POPUP_STORY_START_FLAG;
inline constexpr SessionKey<int> HOME_RECOMMEND_POPUP_SCROLL_TAP_GSTORY_ID;
inline constexpr SessionKey<int> NEW_STORY_NOTICE_POPUP_FLAG;

// State of the present box. Set by the box and its lists, read when it opens again after a story. The first
// value is then deleted.
inline constexpr SessionKey<bool> CAMPAIGNPOPUP_OPEN_FLAG;
inline constexpr SessionKey<int> CAMPAIGNPOPUP_SELECT_DISPLAY_MODE;  // a Campaigns::DisplayMode
inline constexpr SessionKey<int> CAMPAIGN_SELECT_TAB;
inline constexpr SessionKey<int> CAMPAIGN_SELECT_TITLE_SORT;
inline constexpr SessionKey<int> CAMPAIGN_SELECT_TITLE_ID;

// The page that a screen shows. Set by the screen and by links to it, read by the screen.
inline constexpr SessionKey<int> HOME_SELECT_TAB;
inline constexpr SessionKey<int> TITLE_SCENE_TITLE_ID;
inline constexpr SessionKey<int> SEARCHTOP_TAB;
inline constexpr SessionKey<int> VOTE_ID;
inline constexpr SessionKey<int> GACHA_EVENT_SCENE_GACHA_ID;

// The tab or position at which a screen opens. Set by the screen and by links to it. Read and deleted when
// the screen opens.
inline constexpr SessionKey<int> TITLE_SCENE_SELECT_TAB;               // the tab that was open last
inline constexpr SessionKey<int> TITLE_SCENE_SELECT_TAB_FROM_WEBVIEW;  // the tab that a link asks for
inline constexpr SessionKey<int> TITLE_SCENE_SELECT_CHARA;
inline constexpr SessionKey<int> GACHA_EVENT_LIST_SCENE_DISPLAY_TAB;   // current or past gachas
inline constexpr SessionKey<float> BOOKSHELF_SCROLL_LOCAL_POSITION_Y;  // units that the list was scrolled

// What the reader has chosen in the lists of gachas and in the album. Only used there. The album's filter and
// scroll position are deleted earlier.
inline constexpr SessionKey<std::vector<int>> GACHA_LIST_SELECT_TITLE_ACTIVE;  // title filter, current gachas
inline constexpr SessionKey<std::vector<int>> GACHA_LIST_SELECT_TITLE_BACK;    // title filter, past gachas
inline constexpr SessionKey<int> ALBUM_SELECT_TITLE_ID;
inline constexpr SessionKey<int> ALBUM_SELECT_FILTER_ID;  // position of the character in the filter
inline constexpr SessionKey<int> ALBUM_TITLE_SELECT_SORT_ID;
inline constexpr SessionKey<int> ALBUM_SCROLL_VERTICAL_POSITION;  // units that the album was scrolled

// How the app was started, and how a new reader gets to their first story. Set by links, shortcuts and the
// guide for new readers, read by the title screen, the home screen and web pages.
inline constexpr SessionKey<std::string> DEEP_LINK_URI;
inline constexpr SessionKey<bool> THREED_TOUCH_START_FLAG;   // true: a shortcut continues the last story
inline constexpr SessionKey<int> TUTORIAL_TITLE_TOKEN_ID;    // the title whose guide a new reader has opened
inline constexpr SessionKey<bool> TUTORIAL_TITLE_RECOMMEND;  // the title was recommended by a quiz
inline constexpr SessionKey<bool> PROLOGUE_TUTORIAL_FLAG;    // a new reader was asked to choose a first story

// Popups of the home screen and the shop that open at most once in a run of the app. Set and read by these
// popups.
inline constexpr SessionKey<bool> STARTUPOPUP_FLAG;              // all start-up web pages were shown
inline constexpr SessionKey<bool> BEGINNER_SET_POPUP_FLAG;       // the home may show offers for beginners
inline constexpr SessionKey<bool> SUBSCRIPTION_POPUP_FLAG;       // the home may show the page about plans
inline constexpr SessionKey<bool> SUBSCRIPTION_POPUP_FLAG_HOME;  // the reader has seen the page about plans
inline constexpr SessionKey<bool> SUBSCRIPTION_POPUP_FLAG_SHOP;  // the shop has shown the page about plans
inline constexpr SessionKey<bool> FAVORITE_TITLE_POPUP_FLAG;     // the popup about favourite titles was shown
inline constexpr SessionKey<bool> CONTINUE_PANLE_OPEN_FLAG;      // continuing the last story was offered
inline constexpr SessionKey<bool> NEXT_FREE_STORY_PANEL_FLAG;    // the latest free story was offered
inline constexpr SessionKey<bool> LEAD_POPUP_DISPLAY_FLAG;       // the home may show advertisements

// Whether the home screen may show its button for the character of the day. Set and read by the home screen.
// Cleared by the popup that introduces the character.
inline constexpr SessionKey<bool> DAILY_FREE_ICON_FLAG;

// Whether the new home screen opens next, or the older home screen. Set and read by MasterDao.
inline constexpr SessionKey<bool> HOME_RENEWAL;

// News on the pages that the footer opens. Set by the home screen and "my room", read by the footer and the
// home screen. Cleared when the reader opens the page.
inline constexpr SessionKey<bool> FOOTER_CHALLENGE_BADGE_FLAG;
inline constexpr SessionKey<int> FOOTER_CHALLENGE_CLEAR_COUNT;
inline constexpr SessionKey<bool> FOOTER_GACHA_FREE_FLAG;
inline constexpr SessionKey<bool> FOOTER_YOUR_BIRTHDAY_MESSAGE_FLAG;  // it is the reader's birthday
inline constexpr SessionKey<bool> FOOTER_HIS_BIRTHDAY_MESSAGE_FLAG;   // it is the character's birthday

// Marks and offers that are still to be shown. Set by "my room" and the gacha screens, reset when they are
// shown.
inline constexpr SessionKey<bool> MYROOM_FIRST_LEVEL_UP_FLAG;       // mark new memories after the level-up
inline constexpr SessionKey<int> MYROOM_BONUS_POPUP_DISPLAY_FLAG;   // 1: offer a free play of a gacha
inline constexpr SessionKey<int> MYROOM_COMPEL_MESSAGE_CHECK_FLAG;  // 1: the reader has skipped a message

// State of the shop. Set and read by the shop and during purchases, also read by the home screen.
inline constexpr SessionKey<bool> AGE_VERIFY_FLAG;
inline constexpr SessionKey<int> MONTH_PAYMENT_LIMIT;        // yen; 0 if not known
inline constexpr SessionKey<bool> GOOGLE_PLAY_POINTS_POPUP;  // true: announce a reward from the store once

// An account that is transferred to this device. Set by the popup that asks for it, read and deleted by the
// screen that loads it.
inline constexpr SessionKey<std::string> PRIVATE_CODE;  // the account's id
inline constexpr SessionKey<std::string> PASSWORD;

// The reader's Apple account. Set by replies, read by the developer tools.
inline constexpr SessionKey<std::string> APPLE_USER_ID;
inline constexpr SessionKey<std::string> APPLE_EMAIL;
inline constexpr SessionKey<std::string> APPLE_FULLNAME;        // never set
inline constexpr SessionKey<std::string> APPLE_IDENTITY_TOKEN;  // never set

// Routes: the screens and buttons by which the reader got to a story. Set by the screens, read by the event
// log, sent with purchases.
inline constexpr SessionKey<std::string> EVENT_LOG_EXCHANGE_ROUTE;
inline constexpr SessionKey<std::string> EVENT_LOG_STORY_START_ROUTE;
// Route to the story whose details are open; deleted when they close.
inline constexpr SessionKey<std::string> EVENT_LOG_STORY_DETAL_ROUTE;
inline constexpr SessionKey<std::string> EVENT_LOG_BANNER_ROUTE;  // name and picture of the tapped banner

// Added to reports of taps and purchases. Set by tabs and web pages. Reset when the scene changes.
inline constexpr SessionKey<int> TAPLOG_HOME_TAB_ID;
inline constexpr SessionKey<int> TAPLOG_BUY_ROUTE;  // number of the link that led to the story; 0: none

// When the loaded ranking of a vote was last updated. Set by the ranking's screen, and sent with its next
// call. Deleted when another vote is opened.
inline constexpr SessionKey<std::string> VOTE_RANKING_LATEST_UPDATE_DATE;

}  // namespace SessionDataKey
