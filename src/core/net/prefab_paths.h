// The layouts of popups, panels, tabs and blocks that code opens by name.
#pragma once

namespace CairnConfig {

// Paths start with "Prefabs/", without a leading slash, and have no file extension. The compiler
// can't tell whether a path leads to a layout, so a layout that is renamed or moved needs the same
// change here.
inline constexpr char POPUP_MESSAGE[] = "Prefabs/Popup/MessagePopup";
// A variant's path can't be built by adding a suffix to the basic path: "Small" stands before
// "Popup" here, while the large exchange popup ends in "Popup_Large".
inline constexpr char POPUP_MESSAGE_SMALL[] = "Prefabs/Popup/MessageSmallPopup";
inline constexpr char POPUP_WEBVIEW[] = "Prefabs/Popup/WebViewPopup";
// The name puts WEBVIEW first, but the path begins with "Tessera". The landscape variant below
// keeps the same order in both.
inline constexpr char POPUP_WEBVIEW_TESSERA[] = "Prefabs/Popup/TesseraWebViewPopup";
inline constexpr char POPUP_WEBVIEW_LANDSCAPE[] = "Prefabs/Popup/WebViewLandscapePopup";
// Here the path puts "Popup" first, unlike the paths around it.
inline constexpr char POPUP_CAMERA[] = "Prefabs/Popup/PopupCamera";
inline constexpr char POPUP_STORY_DETAIL[] = "Prefabs/Popup/StoryDetailPopup";
inline constexpr char POPUP_MAIN_CHART_STORY[] = "Prefabs/Popup/MainChartStoryPopup";
inline constexpr char POPUP_EXCHANGE[] = "Prefabs/Popup/ExchangePopup";
// "_Large" follows "Popup" with an underscore. TESSERA_ITEM_EXCHANGE_LARGE has "Large" before
// "Popup" and no underscore, so the two pairs don't share a pattern.
inline constexpr char POPUP_EXCHANGE_LARGE[] = "Prefabs/Popup/ExchangePopup_Large";
// Not the same layout as POPUP_REWARD_GET, which opens "RewardGetPopup".
inline constexpr char POPUP_REWARD[] = "Prefabs/Popup/RewardPopup";
inline constexpr char POPUP_SKIP_EXCHANGE[] = "Prefabs/Popup/SkipExchangePopup";
inline constexpr char POPUP_GSTORY_EXCHANGE[] = "Prefabs/Popup/GstoryExchangePopup";
// "EX" in the name is "Exchange" in the path. The counterpart for coupons, POPUP_GSTORY_EX_COUPON,
// stands at the end of this block.
inline constexpr char POPUP_GSTORY_EX_TICKET[] = "Prefabs/Popup/GstoryExchangeTicketPopup";
inline constexpr char POPUP_POLICY[] = "Prefabs/Popup/PolicyPopup";
// Agreeing and disagreeing have separate layouts, and neither is the plain policy popup above.
inline constexpr char POPUP_POLICY_AGREE[] = "Prefabs/Popup/PolicyAgreePopup";
inline constexpr char POPUP_POLICY_DISAGREE[] = "Prefabs/Popup/PolicyDisagreePopup";
inline constexpr char POPUP_BIRTHDAY_CAUTION[] = "Prefabs/Popup/BirthdayCautionPopup";
inline constexpr char POPUP_STORY_CLEAR[] = "Prefabs/Popup/StoryClearPopup";
inline constexpr char POPUP_PLOFILE[] = "Prefabs/Popup/ProfilePopup";
inline constexpr char POPUP_IMG[] = "Prefabs/Popup/ImgPopup";
inline constexpr char POPUP_NAME_INPUT[] = "Prefabs/Popup/NameInputPopup";
inline constexpr char POPUP_ATTENTION[] = "Prefabs/Popup/AttentionPopup";
// The words change places: DL_ALBUM in the name is "AlbumDownload" in the path.
inline constexpr char POPUP_DL_ALBUM[] = "Prefabs/Popup/AlbumDownloadPopup";
inline constexpr char POPUP_TOUCH_VOICE[] = "Prefabs/Popup/TouchVoicePopup";
inline constexpr char POPUP_SEE_MORE[] = "Prefabs/Popup/SeeMorePopup";
inline constexpr char POPUP_BOOKSHELF[] = "Prefabs/Popup/BookshelfPopup";
inline constexpr char POPUP_TRANSFER[] = "Prefabs/Popup/TransferPopup";
inline constexpr char POPUP_END_HELP[] = "Prefabs/Popup/EndHelpPopup";
inline constexpr char POPUP_CHARA_INTRODUCTION[] = "Prefabs/Popup/CharaIntroductionPopup";
inline constexpr char POPUP_CAMPAIGN_LIST[] = "Prefabs/Popup/CampaignListPopup";
inline constexpr char POPUP_CAMPAIGN[] = "Prefabs/Popup/CampaignPopup";
// One of three similar names. POPUP_GIFT and POPUP_GIFT_COMPLETE lead to other layouts.
inline constexpr char POPUP_GIFT_GET[] = "Prefabs/Popup/GiftGetPopup";
inline constexpr char POPUP_ADDRESS_INPUT_FINISH[] = "Prefabs/Popup/AddressInputFinishPopup";
inline constexpr char POPUP_BUNDLE_DETAIL[] = "Prefabs/Popup/BundleDetailPopup";
// Several login bonus layouts exist: this one, the set, the beginner one and the continued one.
// Their paths all contain "LoginBonus", so a text search finds more than this constant.
inline constexpr char POPUP_LOGIN_BONUS[] = "Prefabs/Popup/LoginBonusPopup";
inline constexpr char POPUP_DAILY_FREE[] = "Prefabs/Popup/DailyFreePopup";
inline constexpr char POPUP_DAILY_FREE_EXCHANGE[] = "Prefabs/Popup/DaiiyFreeExchangeComfirmPopup";
inline constexpr char POPUP_RECOMMEND_DETAIL[] = "Prefabs/Popup/RecommendDetailPopup";
inline constexpr char POPUP_HISTORY[] = "Prefabs/Popup/HistoryPopup";
inline constexpr char POPUP_UNILIMITED_TICKET[] = "Prefabs/Popup/UnlimitedTicketPopup";
// A layout of its own, with "Title" before "Popup" in the path.
inline constexpr char POPUP_UNILIMITED_TICKET_TITLE[] = "Prefabs/Popup/UnlimitedTicketTitlePopup";
// The path has the words the other way round, "BgmPlay".
inline constexpr char POPUP_PLAY_BGM[] = "Prefabs/Popup/BgmPlayPopup";
inline constexpr char POPUP_CHALLENGE[] = "Prefabs/Popup/ChallengePopup";
inline constexpr char POPUP_PROMOTION_SUMMARY[] = "Prefabs/Popup/PromotionSummaryPopup";
// The path starts with "Challenge", so sorted by path it belongs next to POPUP_CHALLENGE and
// POPUP_CHALLENGE_CLEAR.
inline constexpr char POPUP_THANKS_CHALLENGE[] = "Prefabs/Popup/ChallengeThanksPopup";
inline constexpr char POPUP_UPDATE_MESSAGE[] = "Prefabs/Popup/UpdateMessagePopup";
inline constexpr char POPUP_NOTIFICATION_SETTING[] = "Prefabs/Popup/NotificationSettingPopup";
inline constexpr char POPUP_NOTIFICATION_GUIDE[] = "Prefabs/Popup/NotificationGuidePopup";
inline constexpr char POPUP_PROFILE_EDIT[] = "Prefabs/Popup/ProfileEditPopup";
inline constexpr char POPUP_ICON_ITEM_DETAIL[] = "Prefabs/Popup/IconItemDetailPopup";
// The path also has the word "Item", which the name leaves out. It forms a pair with
// POPUP_ICON_ITEM_DETAIL.
inline constexpr char POPUP_ICON_EXCHANGE_POPUP[] = "Prefabs/Popup/IconItemExchangePopup";
inline constexpr char POPUP_ALERT[] = "Prefabs/Popup/AlertPopup";
inline constexpr char POPUP_LOGIN_BONUS_SET[] = "Prefabs/Popup/LoginBonusSetPopup";
inline constexpr char POPUP_STORY_TIME_SALE[] = "Prefabs/Popup/StoryTimeSalePopup";
// The sideways variants have no common word: it is "Horizontal" here, "Landscape" for the web view
// and "Wide" for the story reviews.
inline constexpr char POPUP_STORY_TIME_SALE_HORIZONTAL[] = "Prefabs/Popup/StoryTimeSaleHorizontalPopup";
inline constexpr char POPUP_COMEBACK_BONUS[] = "Prefabs/Popup/ComeBackBonusPopup";
// "ComeBack" has a capital B in both paths, although the names write COMEBACK as one word.
inline constexpr char POPUP_COMEBACK_EFFECT[] = "Prefabs/Popup/ComeBackEffectPopup";
inline constexpr char POPUP_BEGINNER_LOGIN_BONUS[] = "Prefabs/Popup/BeginnerLoginBonusPopup";
// The path contains "Bonus", which the name leaves out: "BeginnerLoginBonusEffectPopup".
inline constexpr char POPUP_BEGINNER_LOGIN_EFFECT[] = "Prefabs/Popup/BeginnerLoginBonusEffectPopup";
inline constexpr char POPUP_CONTINUE_LOGIN_BONUS[] = "Prefabs/Popup/ContinueLoginBonusPopup";
inline constexpr char POPUP_LANGUAGE_POPUP[] = "Prefabs/Popup/LanguagePopup";
inline constexpr char POPUP_BEGINNER_TICKET_USE[] = "Prefabs/Popup/BeginnerTicketUsePopup";
inline constexpr char POPUP_CHALLENGE_CLEAR[] = "Prefabs/Popup/ChallengeClearPopup";
// This one lies directly in the popup folder, while the panel for the same selection,
// PANEL_TUTORIAL_SELECT_PROLOGUE, lies in "Panel/Tutorial".
inline constexpr char POPUP_TUTORIAL_SELECT_PROLOGUE_CONFIRM[] =
    "Prefabs/Popup/SelectPrologueTutorialConfirmPopup";
inline constexpr char POPUP_REWARD_GET[] = "Prefabs/Popup/RewardGetPopup";
inline constexpr char POPUP_LEAD[] = "Prefabs/Popup/LeadPopup";
// The next constant and this one have no POPUP_ prefix, although their paths are in the popup
// folder. A search for POPUP_ names misses them.
inline constexpr char TESSERA_ITEM_EXCHANGE[] = "Prefabs/Popup/TesseraExchangePopup";
inline constexpr char TESSERA_ITEM_EXCHANGE_LARGE[] = "Prefabs/Popup/TesseraExchangeLargePopup";
inline constexpr char POPUP_NEW_STORY_NOTICE[] = "Prefabs/Popup/NewStoryNoticePopup";
inline constexpr char POPUP_APPEAL_MOVIE[] = "Prefabs/Popup/AppealMoviePopup";
inline constexpr char POPUP_Sw_SCORE_NOTICE[] = "Prefabs/Popup/SwScoreNoticePopup";
inline constexpr char TESSERA_ADRESS[] = "Prefabs/Popup/TesseraAdressPopup";
// Also in the popup folder, but the path ends in "Container" instead of "Popup". Names in C++ are
// case-sensitive, so the lowercase letters in "All" must be kept.
inline constexpr char All_TESSERA_ITEM[] = "Prefabs/Popup/TesseraItemContainer";
inline constexpr char POPUP_GIFT_COMPLETE[] = "Prefabs/Popup/GiftCompletePopup";
inline constexpr char POPUP_GIFT[] = "Prefabs/Popup/GiftPopup";
inline constexpr char POPUP_ALBUM_LIST[] = "Prefabs/Popup/AlbumListPopup";
// The path has the words the other way round, "AlbumPreview".
inline constexpr char POPUP_PREVIEW_ALBUM[] = "Prefabs/Popup/AlbumPreviewPopup";
inline constexpr char POPUP_TRANSFER_SELECTION[] = "Prefabs/Popup/TransferSelectionPopup";
inline constexpr char POPUP_TRANSFER_FB_COMPLETE[] = "Prefabs/Popup/TransferFbCompletePopup";
// Confirming and completing are two layouts, and unlinking has a confirmation of its own below.
inline constexpr char POPUP_TRANSFER_FB_CONFIRM[] = "Prefabs/Popup/TransferFbConfirmPopup";
inline constexpr char POPUP_TRANSFER_UNLINK_CONFIRM[] = "Prefabs/Popup/TransferUnlinkConfirmPopup";
inline constexpr char POPUP_ROULETTE[] = "Prefabs/Popup/RoulettePopup";
inline constexpr char POPUP_ROULETTE_RESULT[] = "Prefabs/Popup/RouletteResultPopup";
inline constexpr char POPUP_COUPON_LIST[] = "Prefabs/Popup/CouponListPopup";
inline constexpr char POPUP_COUPON_DETAIL[] = "Prefabs/Popup/CouponDetailPopup";
inline constexpr char POPUP_COUPON_STORY_LIST[] = "Prefabs/Popup/CouponStoryListPopup";
// The lowercase "w" belongs to the name, as in POPUP_Sw_SCORE_NOTICE. Written in capitals, it
// wouldn't compile.
inline constexpr char POPUP_COUPON_Sw_LIST[] = "Prefabs/Popup/CouponSwListPopup";
inline constexpr char POPUP_COUPON_GACHA_LIST[] = "Prefabs/Popup/CouponGachaListPopup";
// Differs from POPUP_COUPON_STORY_LIST by the word "Next" alone, and both are lists of stories for
// coupons by their paths.
inline constexpr char POPUP_COUPON_NEXT_STORY_LIST[] = "Prefabs/Popup/CouponNextStoryListPopup";
inline constexpr char POPUP_GSTORY_EX_COUPON[] = "Prefabs/Popup/GstoryExchangeCouponPopup";

// From here on, related layouts share a subfolder. The subfolder is part of the path, so
// "Prefabs/Popup/ShopPopup" would be another path.
inline constexpr char POPUP_SHOP[] = "Prefabs/Popup/Shop/ShopPopup";
inline constexpr char POPUP_SHOP_SMALL[] = "Prefabs/Popup/Shop/ShopSmallPopup";
inline constexpr char POPUP_SHOP_SUBSCRIPTION[] = "Prefabs/Popup/Shop/ShopSubscriptionPopup";
inline constexpr char POPUP_SHOP_DETAIL[] = "Prefabs/Popup/Shop/ShopDetailPopup";
// Selecting, confirming and confirming a change are three layouts, besides the subscription popup
// itself.
inline constexpr char POPUP_SHOP_SUBSCRIPTION_SELECT[] = "Prefabs/Popup/Shop/ShopSubscriptionSelectPopup";
inline constexpr char POPUP_SHOP_SUBSCRIPTION_CONFIRM[] = "Prefabs/Popup/Shop/ShopSubscriptionConfirmPopup";
inline constexpr char POPUP_SHOP_SUBSCRIPTION_CHANGE_CONFIRM[] =
    "Prefabs/Popup/Shop/ShopSubscriptionChangeConfirmPopup";

// These eight paths share a folder and start with a number that is part of the layout's name.
// Sorted by name, they come in the order written here, and the steps of ten leave room: a part
// numbered 35 would fall between 30 and 40. With 99, the bottom buttons stay last. Renumbering a
// layout means changing its path here too.
inline constexpr char POPUP_SHOP_SUBSCRIBE_HOW_TO[] = "Prefabs/Popup/Shop/SubscribeContainer/10_HowToButton";
inline constexpr char POPUP_SHOP_SUBSCRIBE_GUIDE[] = "Prefabs/Popup/Shop/SubscribeContainer/20_GuideButton";
// The path ends in "Plan", which the name leaves out. The same holds for
// POPUP_SHOP_SUBSCRIBE_BUY_OLD, and the member info lies between the two.
inline constexpr char POPUP_SHOP_SUBSCRIBE_BUY_NEW[] = "Prefabs/Popup/Shop/SubscribeContainer/30_BuyNewPlan";
inline constexpr char POPUP_SHOP_SUBSCRIBE_MEMBER_INFO[] =
    "Prefabs/Popup/Shop/SubscribeContainer/40_MemberInfo";
inline constexpr char POPUP_SHOP_SUBSCRIBE_BUY_OLD[] = "Prefabs/Popup/Shop/SubscribeContainer/50_BuyOldPlan";
inline constexpr char POPUP_SHOP_SUBSCRIBE_DESCRIPTION[] =
    "Prefabs/Popup/Shop/SubscribeContainer/60_DescriptionButton";
inline constexpr char POPUP_SHOP_SUBSCRIBE_RESTORE[] =
    "Prefabs/Popup/Shop/SubscribeContainer/70_RestoreButton";
inline constexpr char POPUP_SHOP_SUBSCRIBE_BOTTOM[] =
    "Prefabs/Popup/Shop/SubscribeContainer/99_BottomButtons";

// The popup. PREFAB_HOME_LAYOUT_HOME_RECOMMEND and PREFAB_MAIN_LAYOUT_HOME_RECOMMEND have similar
// names but are layouts in the scene folders.
inline constexpr char POPUP_HOME_RECOMMEND[] = "Prefabs/Popup/Home/HomeRecommendPopup";

// The folder is "VoteEvent", but the names say only VOTE, and the file names start with "Vote".
inline constexpr char POPUP_VOTE_TITLE_SORT[] = "Prefabs/Popup/VoteEvent/VoteTitleSortPopup";
inline constexpr char POPUP_VOTE[] = "Prefabs/Popup/VoteEvent/VotePopup";
inline constexpr char POPUP_VOTE_CHARA_COMMENT[] = "Prefabs/Popup/VoteEvent/VoteCharaCommentPopup";
inline constexpr char POPUP_VOTE_CONFIRM[] = "Prefabs/Popup/VoteEvent/VoteConfirmPopup";
inline constexpr char POPUP_VOTE_THANKS[] = "Prefabs/Popup/VoteEvent/VoteThanksPopup";
// Exchanging tickets has its own confirmation. POPUP_VOTE_CONFIRM leads to a different layout.
inline constexpr char POPUP_VOTE_TICKET_EXCHANGE[] = "Prefabs/Popup/VoteEvent/VoteTicketExchangePopup";
inline constexpr char POPUP_VOTE_TICKET_EXCHANGE_CONFIRM[] =
    "Prefabs/Popup/VoteEvent/VoteTicketExchangeConfirmPopup";

// The name says POPUP_ and the path ends in "Popup", but the layout lies in the folder of the
// tutorial panels, not with the other popups.
inline constexpr char POPUP_TITLE_RECOMMEND[] = "Prefabs/Panel/Tutorial/TitleRecommendPopup";
inline constexpr char PANEL_TUTORIAL_INTRO[] = "Prefabs/Panel/Tutorial/TutorialIntroPanel";
// The path also has the word "Select". Don't confuse it with PANEL_TUTORIAL_SELECT, whose path has
// no "Story".
inline constexpr char PANEL_TUTORIAL_STORY[] = "Prefabs/Panel/Tutorial/SelectStoryTutorialPanel";
inline constexpr char PANEL_TUTORIAL_SELECT_PROLOGUE[] = "Prefabs/Panel/Tutorial/SelectPrologueTutorialPanel";
inline constexpr char PANEL_TUTORIAL_SELECT[] = "Prefabs/Panel/Tutorial/SelectTutorialPanel";
// This path and the next start with "Title" and end in "Tutorial" instead of "Panel".
inline constexpr char PANEL_TUTORIAL_SPINOFF[] = "Prefabs/Panel/Tutorial/TitleSpinOffTutorial";
// "Select" appears only in the path, "TitleSelectCharaTutorial".
inline constexpr char PANEL_TUTORIAL_CHARA[] = "Prefabs/Panel/Tutorial/TitleSelectCharaTutorial";

inline constexpr char POPUP_GACHA_PLAY_EXCHANGE[] = "Prefabs/Popup/GachaEvent/GachaPlayExchangePopup";
inline constexpr char POPUP_GACHA_RELEASE_EXCAHNGE[] = "Prefabs/Popup/GachaEvent/GachaReleaseExchangePopup";
inline constexpr char POPUP_GACHA_EVENT_RELEASE[] = "Prefabs/Popup/GachaEvent/GachaEventReleasePopup";
inline constexpr char POPUP_GACHA_ITEM_DETAIL[] = "Prefabs/Popup/GachaEvent/GachaItemDetailPopup";
// The notice is a second layout, not a state of POPUP_GACHA_ITEM_DETAIL.
inline constexpr char POPUP_GACHA_ITEM_DETAIL_NOTICE[] =
    "Prefabs/Popup/GachaEvent/GachaItemDetailNoticePopup";
// The path says "EventResult", so a search of the layouts for "Multi" doesn't find it.
inline constexpr char POPUP_GACHA_MULTI_RESULT[] = "Prefabs/Popup/GachaEvent/GachaEventResultPopup";
inline constexpr char POPUP_GACHA_PLAY_COUNT_ITEM[] = "Prefabs/Popup/GachaEvent/GachaPlayCountItemPopup";

// In this group, "MyRoom" appears twice in each path: as the folder and at the start of the file
// name.
inline constexpr char POPUP_MYROOM_COFFEE[] = "Prefabs/Popup/MyRoom/MyRoomCoffeePopup";
inline constexpr char POPUP_MYROOM_COFFEE_EXCHANGE[] = "Prefabs/Popup/MyRoom/MyRoomCoffeeExchangePopup";
inline constexpr char POPUP_MYROOM_CHARA_LIST[] = "Prefabs/Popup/MyRoom/MyRoomCharaListPopup";
inline constexpr char POPUP_MYROOM_MEMORY[] = "Prefabs/Popup/MyRoom/MyRoomMemoryPopup";
inline constexpr char POPUP_MYROOM_CLOSET[] = "Prefabs/Popup/MyRoom/MyRoomClosetPopup";
inline constexpr char POPUP_MYROOM_LEVEL_UP[] = "Prefabs/Popup/MyRoom/MyRoomLevelUpPopup";
inline constexpr char POPUP_MYROOM_EXCHANGE[] = "Prefabs/Popup/MyRoom/MyRoomExchangePopup";
inline constexpr char POPUP_MYROOM_CHARA_RELEASE[] = "Prefabs/Popup/MyRoom/MyRoomCharaReleasePopup";
// Releasing a character has two layouts: POPUP_MYROOM_CHARA_RELEASE and this one for the success.
// The exchange below is a third.
inline constexpr char POPUP_MYROOM_CHARA_RELEASE_SUCCESS[] =
    "Prefabs/Popup/MyRoom/MyRoomCharaReleaseSuccessPopup";
inline constexpr char POPUP_MYROOM_CHARA_EXCHANGE[] = "Prefabs/Popup/MyRoom/MyRoomCharaExchangePopup";
inline constexpr char POPUP_MYROOM_NOTICE[] = "Prefabs/Popup/MyRoom/MyRoomNoticePopup";
inline constexpr char POPUP_MYROOM_BONUS_CHANCE[] = "Prefabs/Popup/MyRoom/MyRoomBonusChancePopup";
inline constexpr char POPUP_MYROOM_COMPEL_MESSAGE[] = "Prefabs/Popup/MyRoom/MyRoomCompelMessagePopup";

inline constexpr char POPUP_STORY_REVIEW_EDIT[] = "Prefabs/Popup/StoryReview/StoryReviewEditPopup";
// Editing and checking have a wide variant. The report and the user page have none, so code that
// picks a variant needs a case for them.
inline constexpr char POPUP_STORY_REVIEW_EDIT_WIDE[] = "Prefabs/Popup/StoryReview/StoryReviewEditWidePopup";
inline constexpr char POPUP_STORY_REVIEW_REPORT[] = "Prefabs/Popup/StoryReview/StoryReviewReportPopup";
inline constexpr char POPUP_STORY_REVIEW_CHECK[] = "Prefabs/Popup/StoryReview/StoryReviewCheckPopup";
inline constexpr char POPUP_STORY_REVIEW_CHECK_WIDE[] = "Prefabs/Popup/StoryReview/StoryReviewCheckWidePopup";
inline constexpr char POPUP_STORY_REVIEW_USER_PAGE[] = "Prefabs/Popup/StoryReview/StoryReviewUserPagePopup";

// "DL" stands for "Download" in both panel names. These two lie directly in the panel folder, not
// in a subfolder.
inline constexpr char PANEL_DL_MOVIE[] = "Prefabs/Panel/DownloadMoviePanel";
// The path starts with "Bulk", which the name leaves out.
inline constexpr char PANEL_DL_STORY[] = "Prefabs/Panel/BulkStoryDownloadPanel";

// The five tabs have the same file names in the "Main" folder further down. Only the folder tells
// them apart, so a mix-up of PREFAB_HOME_ and PREFAB_MAIN_ compiles without a warning.
inline constexpr char PREFAB_HOME_SEARCH[] = "Prefabs/Scene/Home/Tab/SearchTab";
inline constexpr char PREFAB_HOME_FREE[] = "Prefabs/Scene/Home/Tab/FreeTab";
inline constexpr char PREFAB_HOME_NEW[] = "Prefabs/Scene/Home/Tab/NewTab";
inline constexpr char PREFAB_HOME_FEATURE[] = "Prefabs/Scene/Home/Tab/FeatureTab";
inline constexpr char PREFAB_HOME_RANKING[] = "Prefabs/Scene/Home/Tab/RankingTab";

// The twenty layouts in this block have counterparts with the same file names under "Main". A
// change to one block may be needed in the other.
inline constexpr char PREFAB_HOME_LAYOUT_TITLE[] = "Prefabs/Scene/Home/Layout/Title";
inline constexpr char PREFAB_HOME_LAYOUT_STORY[] = "Prefabs/Scene/Home/Layout/Story";
inline constexpr char PREFAB_HOME_LAYOUT_ANNOUNCE[] = "Prefabs/Scene/Home/Layout/Announce";
inline constexpr char PREFAB_HOME_LAYOUT_BG_IMAGE_STORY[] = "Prefabs/Scene/Home/Layout/BgImageStory";
inline constexpr char PREFAB_HOME_LAYOUT_CAPTION_TITLE[] = "Prefabs/Scene/Home/Layout/CaptionTitle";
inline constexpr char PREFAB_HOME_LAYOUT_FEATURE[] = "Prefabs/Scene/Home/Layout/Feature";
inline constexpr char PREFAB_HOME_LAYOUT_SMALL_ANNOUNCE[] = "Prefabs/Scene/Home/Layout/SmallAnnounce";
inline constexpr char PREFAB_HOME_LAYOUT_BUNDLE[] = "Prefabs/Scene/Home/Layout/Bundle";
inline constexpr char PREFAB_HOME_LAYOUT_DAILY_FREE[] = "Prefabs/Scene/Home/Layout/DailyFree";
inline constexpr char PREFAB_HOME_LAYOUT_IMAGE_APPEAL[] = "Prefabs/Scene/Home/Layout/ImageAppeal";
// The path ends in "Banner", which the name leaves out.
inline constexpr char PREFAB_HOME_LAYOUT_MINI_SCROLL[] = "Prefabs/Scene/Home/Layout/MiniScrollBanner";
inline constexpr char PREFAB_HOME_LAYOUT_STORY_2BASE[] = "Prefabs/Scene/Home/Layout/Story2Base";
inline constexpr char PREFAB_HOME_LAYOUT_STORY_LIST[] = "Prefabs/Scene/Home/Layout/StoryList";
// The path says "HighlyRecommend". PREFAB_HOME_LAYOUT_HOME_RECOMMEND is another layout,
// "HomeRecommend".
inline constexpr char PREFAB_HOME_LAYOUT_RECOMMEND[] = "Prefabs/Scene/Home/Layout/HighlyRecommend";
inline constexpr char PREFAB_HOME_LAYOUT_FREE_STORY[] = "Prefabs/Scene/Home/Layout/FreeStory";
// The path ends in "Story", which the name leaves out. The same holds for
// PREFAB_HOME_LAYOUT_PAST_RELEASE.
inline constexpr char PREFAB_HOME_LAYOUT_SCENARIO_CHOICE[] = "Prefabs/Scene/Home/Layout/ScenarioChoiceStory";
inline constexpr char PREFAB_HOME_LAYOUT_PAST_RELEASE[] = "Prefabs/Scene/Home/Layout/PastReleaseStory";
inline constexpr char PREFAB_HOME_LAYOUT_HOME_RECOMMEND[] = "Prefabs/Scene/Home/Layout/HomeRecommend";
inline constexpr char PREFAB_HOME_LAYOUT_JACKET[] = "Prefabs/Scene/Home/Layout/Jacket";
inline constexpr char PREFAB_HOME_LAYOUT_IMAGE[] = "Prefabs/Scene/Home/Layout/Image";

// Despite the HOME in its name, the path lies in the "SearchTop" folder, and its file name,
// "BannerBase", mentions neither the search nor a story.
inline constexpr char PREFAB_HOME_SEARCH_RECOMMEND_STORY[] = "Prefabs/Scene/SearchTop/BannerBase";

// The same five tabs as in the "Home" folder, in the same order.
inline constexpr char PREFAB_MAIN_SEARCH[] = "Prefabs/Scene/Main/Tab/SearchTab";
inline constexpr char PREFAB_MAIN_FREE[] = "Prefabs/Scene/Main/Tab/FreeTab";
inline constexpr char PREFAB_MAIN_NEW[] = "Prefabs/Scene/Main/Tab/NewTab";
inline constexpr char PREFAB_MAIN_FEATURE[] = "Prefabs/Scene/Main/Tab/FeatureTab";
inline constexpr char PREFAB_MAIN_RANKING[] = "Prefabs/Scene/Main/Tab/RankingTab";

// The first twenty match the "Home" block in order and file name.
inline constexpr char PREFAB_MAIN_LAYOUT_TITLE[] = "Prefabs/Scene/Main/Layout/Title";
inline constexpr char PREFAB_MAIN_LAYOUT_STORY[] = "Prefabs/Scene/Main/Layout/Story";
inline constexpr char PREFAB_MAIN_LAYOUT_ANNOUNCE[] = "Prefabs/Scene/Main/Layout/Announce";
inline constexpr char PREFAB_MAIN_LAYOUT_BG_IMAGE_STORY[] = "Prefabs/Scene/Main/Layout/BgImageStory";
inline constexpr char PREFAB_MAIN_LAYOUT_CAPTION_TITLE[] = "Prefabs/Scene/Main/Layout/CaptionTitle";
inline constexpr char PREFAB_MAIN_LAYOUT_FEATURE[] = "Prefabs/Scene/Main/Layout/Feature";
inline constexpr char PREFAB_MAIN_LAYOUT_SMALL_ANNOUNCE[] = "Prefabs/Scene/Main/Layout/SmallAnnounce";
inline constexpr char PREFAB_MAIN_LAYOUT_BUNDLE[] = "Prefabs/Scene/Main/Layout/Bundle";
inline constexpr char PREFAB_MAIN_LAYOUT_DAILY_FREE[] = "Prefabs/Scene/Main/Layout/DailyFree";
inline constexpr char PREFAB_MAIN_LAYOUT_IMAGE_APPEAL[] = "Prefabs/Scene/Main/Layout/ImageAppeal";
inline constexpr char PREFAB_MAIN_LAYOUT_MINI_SCROLL[] = "Prefabs/Scene/Main/Layout/MiniScrollBanner";
inline constexpr char PREFAB_MAIN_LAYOUT_STORY_2BASE[] = "Prefabs/Scene/Main/Layout/Story2Base";
inline constexpr char PREFAB_MAIN_LAYOUT_STORY_LIST[] = "Prefabs/Scene/Main/Layout/StoryList";
inline constexpr char PREFAB_MAIN_LAYOUT_RECOMMEND[] = "Prefabs/Scene/Main/Layout/HighlyRecommend";
inline constexpr char PREFAB_MAIN_LAYOUT_FREE_STORY[] = "Prefabs/Scene/Main/Layout/FreeStory";
inline constexpr char PREFAB_MAIN_LAYOUT_SCENARIO_CHOICE[] = "Prefabs/Scene/Main/Layout/ScenarioChoiceStory";
inline constexpr char PREFAB_MAIN_LAYOUT_PAST_RELEASE[] = "Prefabs/Scene/Main/Layout/PastReleaseStory";
inline constexpr char PREFAB_MAIN_LAYOUT_HOME_RECOMMEND[] = "Prefabs/Scene/Main/Layout/HomeRecommend";
inline constexpr char PREFAB_MAIN_LAYOUT_JACKET[] = "Prefabs/Scene/Main/Layout/Jacket";
inline constexpr char PREFAB_MAIN_LAYOUT_IMAGE[] = "Prefabs/Scene/Main/Layout/Image";
// This layout and the three after it exist only here. So replacing "Home" by "Main" in a layout
// path of the other block gives a path listed here, but the reverse fails for these four.
inline constexpr char PREFAB_MAIN_LAYOUT_SELECT_RECOMMEND[] = "Prefabs/Scene/Main/Layout/SelectRecommend";
// "Story" ends the path but not the name, as it does for PREFAB_MAIN_LAYOUT_SALE.
inline constexpr char PREFAB_MAIN_LAYOUT_NEW_RELEASE[] = "Prefabs/Scene/Main/Layout/NewReleaseStory";
inline constexpr char PREFAB_MAIN_LAYOUT_RANKING_CHARA[] = "Prefabs/Scene/Main/Layout/RankingChara";
inline constexpr char PREFAB_MAIN_LAYOUT_SALE[] = "Prefabs/Scene/Main/Layout/SaleStory";

// The only MyRoom layout of this list that is in a scene folder. The others are popups.
inline constexpr char PREFAB_MYROOM_ANNOUNCE[] = "Prefabs/Scene/MyRoom/MyRoomAnnounce";

inline constexpr char PREFAB_CHAT_URGE[] = "Prefabs/Scene/ChatPlay/ChatUrgeNext";
// The name and the file name have no word in common except "Chat": TEXT leads to "ChatNormal".
// Check the path, not the name, when looking for the layout.
inline constexpr char PREFAB_CHAT_PATH_TEXT[] = "Prefabs/Scene/ChatPlay/ChatNormal";
// Here, too, the words differ: the file name is "ChatSerifu". The cloud and the stamp below match
// their names.
inline constexpr char PREFAB_CHAT_PATH_FUKIDASHI[] = "Prefabs/Scene/ChatPlay/ChatSerifu";
inline constexpr char PREFAB_CHAT_PATH_CLOUD[] = "Prefabs/Scene/ChatPlay/ChatCloud";
inline constexpr char PREFAB_CHAT_PATH_STAMP[] = "Prefabs/Scene/ChatPlay/ChatStamp";

// Without the PREFAB_ prefix that the other scene layouts have.
inline constexpr char COMIC_PAGE[] = "Prefabs/Scene/ComicPlay/ComicPage";

inline constexpr char PREFAB_BOOK_STORY_BASE[] = "Prefabs/Scene/Bookshelf/StoryButtonBase";
// The path adds "Tile" after "Base", so here the variant is the basic path with a suffix, unlike
// the small message popup.
inline constexpr char PREFAB_BOOK_STORY_BASE_TILE[] = "Prefabs/Scene/Bookshelf/StoryButtonBaseTile";
inline constexpr char PREFAB_BOOK_FAVORITE_TITLE[] = "Prefabs/Scene/Bookshelf/FavoriteTitleBase";
inline constexpr char PREFAB_BOOK_FAVORITE_CHARA[] = "Prefabs/Scene/Bookshelf/FavoriteCharaBase";
// This constant and the two after it belong to the bookshelf folder too, although their names lack
// the BOOK that the four above have.
inline constexpr char PREFAB_LABEL_BUTTON_BASE[] = "Prefabs/Scene/Bookshelf/LabelButtonBase";
// The path says "CheckCondition", not "Checkbox". PREFAB_CHECKBOX_BASE is the one whose path says
// "Checkbox".
inline constexpr char PREFAB_CHECKBOX_CONDITION[] = "Prefabs/Scene/Bookshelf/CheckConditionBase";
inline constexpr char PREFAB_CHECKBOX_BASE[] = "Prefabs/Scene/Bookshelf/CheckboxBase";

// A part for the story detail, by its folder, although the prefix is PREFAB_ and not POPUP_. CHART
// appears only in the name.
inline constexpr char PREFAB_CHART_STORY_BASE[] = "Prefabs/Popup/StoryDetail/StoryBase";

// Lies directly in "Prefabs", outside the popup folder. It isn't the same layout as the
// "StoryBase" above.
inline constexpr char PREFAB_POPUP_STORY_BASE[] = "Prefabs/PopupStoryBase";

}  // namespace CairnConfig
