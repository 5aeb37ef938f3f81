// Opens the screens and popups to which the menu's entries lead.

#include "account/language/language_popup.h"
#include "account/mypage/my_page_dao.h"
#include "account/mypage/my_page_scene_controller.h"
#include "account/mypage/texts.h"
#include "account/notifications/notification_setting_popup.h"
#include "account/terms/policy_popup.h"
#include "core/storage/file_utility.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/account.h"
#include "interfaces/bonuses.h"
#include "interfaces/review.h"
#include "interfaces/shop.h"
#include "platform/device/external_apps.h"
#include "platform/scene/component_types.h"
#include "shell/header/header_footer_panel.h"
#include "shell/language/language_manager.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"

namespace {

// Time between the question and the message that the cache has been cleared.
constexpr Seconds kClearing{0.5f};

// Opens the layout at `path` as a large vertical sheet with a header. The empty second argument
// stands where LanguagePopup::Choose passes its closing callback, so nobody is told when the sheet
// closes.
void OpenSheet(const char* path) {
    using namespace PopupLayoutManager;
    CommonPopupManager::ShowPopup(path, {}, LAYOUT_TYPE::headerA, SIZE_TYPE::verticalLarge);
}

}  // namespace

void MyPageSceneController::OnShopButton() { Shop::Open(Shop::TAB::SUBSCRIBE); }
void MyPageSceneController::OnHistoryButton() { Shop::Open(Shop::TAB::HISTORY); }
void MyPageSceneController::OnShopDetailButton() {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_SHOP_DETAIL);
}

void MyPageSceneController::OnProfileButton() {
    // The flag is read at each tap, so the entry follows the current function data without the
    // menu being built again.
    if (FunctionDao::Singleton().isEnableReview())
        Review::ShowOwnPage();
    else
        CommonPopupManager::ShowPopup("Prefabs/Popup/ProfilePopup");
}

void MyPageSceneController::OnNewsTopicsButton() {
    // Hands the tap to the panel's own handler, so both ways to the news stay the same. The result
    // of FindFirst is used directly, so a HeaderFooterPanel must exist whenever this entry can be
    // tapped.
    Object::FindFirst<HeaderFooterPanel>()->TapNewsTopicsButton();
}

void MyPageSceneController::OnCampaignButton() {
    Campaigns::ShowList();
    // Changes only the badge on the current screen. Unlike OnEnqueteButton, this method stores no
    // date itself.
    SetShown(Part("Entries"), "Campaign/New", false);
}

void MyPageSceneController::OnScheduleButton() { WebPages::Open(CairnConfig::WEBVIEW_SCHEDULE_URL); }

void MyPageSceneController::OnEnqueteButton() {
    WebPages::Open(CairnConfig::WEBVIEW_ENQUETE_URL);
    SetShown(Part("Entries"), "Survey/New", false);
    // Remembers which survey the reader has opened, by the date that MyPageDao::Using took from
    // the server's reply. Hiding the badge affects just the objects on this screen, while the
    // stored date outlasts them.
    Tacet::TcPermanentData::SetData(PrefsDataKey::NEW_DISPLAY_ENQUETE, myPage->enquateDate);
}

void MyPageSceneController::OnAlbumButton() { CommonSceneManager::Go(SceneName::AlbumListScene); }

void MyPageSceneController::OnSkinButton() { CommonSceneManager::Go(SceneName::SkinScene); }
void MyPageSceneController::OnNotificationPopup() { NotificationSettingPopup::Open(); }
// Choose() runs until the popup has closed and, after a change, the captions are loaded. Start
// lets the tap handler return without waiting for that.
void MyPageSceneController::OnLanguageButton() { Start(LanguagePopup::Choose()); }

void MyPageSceneController::OnTransferButton() {
    // With the lead banner enabled, the reader first gets a selection; otherwise the transfer
    // popup opens directly. Both layouts must suit the same frame and size, since OpenSheet fixes
    // these.
    OpenSheet(FunctionDao::Singleton().isEnableLeadBanner() ? CairnConfig::POPUP_TRANSFER_SELECTION
                                                            : CairnConfig::POPUP_TRANSFER);
}
void MyPageSceneController::OnTesseraAdressButton() { OpenSheet(CairnConfig::TESSERA_ADRESS); }

void MyPageSceneController::OnHowToPlayButton() { WebPages::Open(CairnConfig::WEBVIEW_HOWTOPLAY_URL); }
void MyPageSceneController::OnQuestionButton() { WebPages::Open(CairnConfig::WEBVIEW_QUESTION_URL); }
void MyPageSceneController::OnInquiryButton() { Start(Account::GoToSupport()); }

void MyPageSceneController::OnCacheClearButton() { Start(ClearCache()); }

// Runs as one task so that the steps stay in order: question, deletion, pause of 0.5 seconds,
// message. The message says that the clearing is over, so it must not move before the deletion.
Task<> MyPageSceneController::ClearCache() {
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::CacheClearMessage, Message::Yes, Message::No);
    // Without a yes, the task ends before any file is touched, and no closing message appears.
    if (!isWanted) co_return;
    FileUtility::AllDeleteDirectory();
    co_await kClearing;
    co_await CommonPopupManager::Tell(Message::CacheClearEnd);
}

// English readers can revoke their consent here. The texts for that exist only in English.
void MyPageSceneController::OnPolicyButton() {
    using enum LanguageManager::LanguageCode;
    // Any language code other than `en` leads to the standard layout. A further language with its
    // own consent texts would need its own case here.
    const bool isEnglish = LanguageManager::CurrentLanguage() == en;
    const char* layout = isEnglish ? CairnConfig::POPUP_POLICY_DISAGREE : CairnConfig::POPUP_POLICY;
    // The outer ShowPopup creates the layout and gives back its PolicyPopup, whose own ShowPopup
    // then receives the API and the title. Both layouts therefore need a PolicyPopup component.
    CommonPopupManager::ShowPopup<PolicyPopup>(layout)->ShowPopup(CairnConfig::API_GET_POLICY,
                                                                  Message::TitlePolicyAgree);
}
void MyPageSceneController::OnPrivacyPolicyButton() {
    // Uses the same call for each language, so the choice of layout in OnPolicyButton doesn't
    // apply to this policy.
    Account::ShowPolicy(CairnConfig::API_GET_PRIVACY_POLICY, Message::TitlePrivacyPolicyAgree);
}
void MyPageSceneController::OnSpecialThanksButton() { WebPages::Open(CairnConfig::WEBVIEW_SPECIAL_THANKS); }

void MyPageSceneController::OnSupportIdCopyButton() {
    // The ID is copied before the message starts, so the reader can paste it as soon as the
    // confirmation appears.
    Service<ExternalApps>().Copy(Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID));
    // The handler returns while the message is still open. The OK button gets ClosePopup as its
    // action.
    Start(CommonPopupManager::Tell(Message::SupportIdCopyMessage,
                                   {Message::OK, CommonPopupManager::ClosePopup}));
}

void MyPageSceneController::OnTapBanner() { Start(FollowBanner()); }

// Asks first, because the banner leads out of the app to a browser. `banner_` is read only after
// the answer, so the click goes to the banner that the member holds by then.
Task<> MyPageSceneController::FollowBanner() {
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::ExternalBrowserMessage, Message::Yes, Message::No);
    if (isWanted) banner_.Click();
}

// Ties each handler to a name given as text. The compiler can't compare these strings with the
// method names, so a typing error shows only when the app runs. A new handler needs its own line
// here to be found by name.
static const auto type = ComponentType<MyPageSceneController>("MyPageSceneController")
                             .Field("contents", &MyPageSceneController::contents)
                             .Method("OnShopButton", &MyPageSceneController::OnShopButton)
                             .Method("OnHistoryButton", &MyPageSceneController::OnHistoryButton)
                             .Method("OnShopDetailButton", &MyPageSceneController::OnShopDetailButton)
                             .Method("OnProfileButton", &MyPageSceneController::OnProfileButton)
                             .Method("OnNewsTopicsButton", &MyPageSceneController::OnNewsTopicsButton)
                             .Method("OnCampaignButton", &MyPageSceneController::OnCampaignButton)
                             .Method("OnScheduleButton", &MyPageSceneController::OnScheduleButton)
                             .Method("OnEnqueteButton", &MyPageSceneController::OnEnqueteButton)
                             .Method("OnNotificationPopup", &MyPageSceneController::OnNotificationPopup)
                             .Method("OnAlbumButton", &MyPageSceneController::OnAlbumButton)
                             .Method("OnSkinButton", &MyPageSceneController::OnSkinButton)
                             .Method("OnLanguageButton", &MyPageSceneController::OnLanguageButton)
                             .Method("OnTransferButton", &MyPageSceneController::OnTransferButton)
                             .Method("OnTesseraAdressButton", &MyPageSceneController::OnTesseraAdressButton)
                             .Method("OnHowToPlayButton", &MyPageSceneController::OnHowToPlayButton)
                             .Method("OnQuestionButton", &MyPageSceneController::OnQuestionButton)
                             .Method("OnInquiryButton", &MyPageSceneController::OnInquiryButton)
                             .Method("OnCacheClearButton", &MyPageSceneController::OnCacheClearButton)
                             .Method("OnPolicyButton", &MyPageSceneController::OnPolicyButton)
                             .Method("OnPrivacyPolicyButton", &MyPageSceneController::OnPrivacyPolicyButton)
                             .Method("OnSpecialThanksButton", &MyPageSceneController::OnSpecialThanksButton)
                             .Method("OnSupportIdCopyButton", &MyPageSceneController::OnSupportIdCopyButton)
                             .Method("OnTapBanner", &MyPageSceneController::OnTapBanner);
