// Paths of layouts. Many other paths are written where they are used.
#pragma once

namespace CairnConfig {

inline constexpr char POPUP_WEBVIEW[] = "Prefabs/Popup/WebViewPopup";
inline constexpr char POPUP_STORY_DETAIL[] = "Prefabs/Popup/StoryDetailPopup";
inline constexpr char POPUP_POLICY[] = "Prefabs/Popup/PolicyPopup";
inline constexpr char POPUP_POLICY_AGREE[] = "Prefabs/Popup/PolicyAgreePopup";
inline constexpr char POPUP_POLICY_DISAGREE[] = "Prefabs/Popup/PolicyDisagreePopup";
inline constexpr char POPUP_NAME_INPUT[] = "Prefabs/Popup/NameInputPopup";
inline constexpr char POPUP_ATTENTION[] = "Prefabs/Popup/AttentionPopup";  // the account is on another device
inline constexpr char POPUP_TRANSFER[] = "Prefabs/Popup/TransferPopup";    // moves an account to this device
inline constexpr char POPUP_END_HELP[] = "Prefabs/Popup/EndHelpPopup";     // a picture with an explanation
inline constexpr char POPUP_LOGIN_BONUS[] = "Prefabs/Popup/LoginBonusPopup";
inline constexpr char POPUP_CHALLENGE[] = "Prefabs/Popup/ChallengePopup";
inline constexpr char POPUP_PROMOTION_SUMMARY[] = "Prefabs/Popup/PromotionSummaryPopup";  // all campaigns
inline constexpr char POPUP_UPDATE_MESSAGE[] = "Prefabs/Popup/UpdateMessagePopup";  // the app is too old
inline constexpr char POPUP_NOTIFICATION_SETTING[] = "Prefabs/Popup/NotificationSettingPopup";
inline constexpr char POPUP_PROFILE_EDIT[] = "Prefabs/Popup/ProfileEditPopup";
inline constexpr char POPUP_LOGIN_BONUS_SET[] = "Prefabs/Popup/LoginBonusSetPopup";  // a bought set's rewards
inline constexpr char POPUP_STORY_TIME_SALE[] = "Prefabs/Popup/StoryTimeSalePopup";
// COMEBACK: for readers who return after a long time. The EFFECT popups show today's present.
inline constexpr char POPUP_COMEBACK_BONUS[] = "Prefabs/Popup/ComeBackBonusPopup";
inline constexpr char POPUP_COMEBACK_EFFECT[] = "Prefabs/Popup/ComeBackEffectPopup";
inline constexpr char POPUP_BEGINNER_LOGIN_BONUS[] = "Prefabs/Popup/BeginnerLoginBonusPopup";
inline constexpr char POPUP_BEGINNER_LOGIN_EFFECT[] = "Prefabs/Popup/BeginnerLoginBonusEffectPopup";
inline constexpr char POPUP_CONTINUE_LOGIN_BONUS[] = "Prefabs/Popup/ContinueLoginBonusPopup";
inline constexpr char POPUP_REWARD_GET[] = "Prefabs/Popup/RewardGetPopup";  // new coupons and tickets
inline constexpr char POPUP_LEAD[] = "Prefabs/Popup/LeadPopup";             // an advertisement over the home
inline constexpr char POPUP_NEW_STORY_NOTICE[] = "Prefabs/Popup/NewStoryNoticePopup";
inline constexpr char POPUP_APPEAL_MOVIE[] = "Prefabs/Popup/AppealMoviePopup";  // an advertising film
// Items that the reader gets by post, and the reader's addresses.
inline constexpr char TESSERA_ADRESS[] = "Prefabs/Popup/TesseraAdressPopup";
// To transfer an account, or to link it.
inline constexpr char POPUP_TRANSFER_SELECTION[] = "Prefabs/Popup/TransferSelectionPopup";

inline constexpr char POPUP_SHOP_DETAIL[] = "Prefabs/Popup/Shop/ShopDetailPopup";  // paid and free points

// A new reader chooses a title.
inline constexpr char PANEL_TUTORIAL_STORY[] = "Prefabs/Panel/Tutorial/SelectStoryTutorialPanel";

// COFFEE: ends or shortens a character's break. NOTICE: settings for notifications. BONUS_CHANCE: offers a
// monthly plan. COMPEL_MESSAGE: a character's message, which is a short story.
inline constexpr char POPUP_MYROOM_COFFEE[] = "Prefabs/Popup/MyRoom/MyRoomCoffeePopup";
inline constexpr char POPUP_MYROOM_NOTICE[] = "Prefabs/Popup/MyRoom/MyRoomNoticePopup";
inline constexpr char POPUP_MYROOM_BONUS_CHANCE[] = "Prefabs/Popup/MyRoom/MyRoomBonusChancePopup";
inline constexpr char POPUP_MYROOM_COMPEL_MESSAGE[] = "Prefabs/Popup/MyRoom/MyRoomCompelMessagePopup";

inline constexpr char POPUP_STORY_REVIEW_EDIT[] = "Prefabs/Popup/StoryReview/StoryReviewEditPopup";
inline constexpr char POPUP_STORY_REVIEW_EDIT_WIDE[] = "Prefabs/Popup/StoryReview/StoryReviewEditWidePopup";
inline constexpr char POPUP_STORY_REVIEW_USER_PAGE[] = "Prefabs/Popup/StoryReview/StoryReviewUserPagePopup";

inline constexpr char PREFAB_HOME_SEARCH[] = "Prefabs/Scene/Home/Tab/SearchTab";
inline constexpr char PREFAB_HOME_FREE[] = "Prefabs/Scene/Home/Tab/FreeTab";
inline constexpr char PREFAB_HOME_NEW[] = "Prefabs/Scene/Home/Tab/NewTab";
inline constexpr char PREFAB_HOME_FEATURE[] = "Prefabs/Scene/Home/Tab/FeatureTab";
inline constexpr char PREFAB_HOME_RANKING[] = "Prefabs/Scene/Home/Tab/RankingTab";
inline constexpr char PREFAB_HOME_LAYOUT_STORY_LIST[] = "Prefabs/Scene/Home/Layout/StoryList";
inline constexpr char PREFAB_HOME_SEARCH_RECOMMEND_STORY[] = "Prefabs/Scene/SearchTop/BannerBase";

// Banners in the reader's room.
inline constexpr char PREFAB_MYROOM_ANNOUNCE[] = "Prefabs/Scene/MyRoom/MyRoomAnnounce";
inline constexpr char PREFAB_CHECKBOX_CONDITION[] = "Prefabs/Scene/Bookshelf/CheckConditionBase";

inline constexpr char PREFAB_POPUP_STORY_BASE[] = "Prefabs/PopupStoryBase";  // a story in a popup's list

}  // namespace CairnConfig
