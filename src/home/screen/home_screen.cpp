#include "home/screen/home_screen.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/banners/advertisements.h"
#include "home/blocks/reviews/home_recommend_dao.h"
#include "home/data/home_common_dao.h"
#include "home/opening/notices.h"
#include "home/opening/opening.h"
#include "home/opening/stories.h"
#include "home/screen/controls/home_icon_buttons.h"
#include "home/screen/controls/notification_container.h"
#include "home/screen/reminders.h"
#include "home/screen/tabs/home_pages.h"
#include "interfaces/bonuses.h"
#include "interfaces/shop.h"
#include "platform/device/date_time.h"
#include "shared/home/home_dao.h"
#include "shared/home/search_tag_dao.h"
#include "shared/home/until_sale_end.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/event_log.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/header/home_tabs.h"
#include "shell/popups/until_next_expiry.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/startup/master_data.h"
#include "state/master/function_dao.h"
#include "state/master/master_dao.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"

namespace {

using namespace SessionDataKey;

RunState<Ref<HomeScreen>> singleton;

// Whether `start` is later than the date that is stored under `seenKey`. False if `start` isn't a date.
bool IsNewSince(const std::string& start, const char* seenKey) {
    const auto date = Dates::Parse(start), seen = Dates::Parse(Tacet::TcPermanentData::GetData(seenKey));
    return date && (!seen || *seen < *date);
}

bool IsPopupOpen() {
    const Object* popups = Object::Find("PopupPanel");
    return popups && popups->ChildCount() > HomeScreen::POPUP_DEFAULT_OBJECT_COUNT;
}

}  // namespace

HomeScreen* HomeScreen::Singleton() {
    if (!*singleton) singleton = Object::FindFirst<HomeScreen>();
    return singleton->Get();
}

// Only the new home screen implements HomeTabs.
bool HomeScreen::IsRenewed() { return dynamic_cast<HomeTabs*>(Singleton()) != nullptr; }

void HomeScreen::OnCreate() {
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "HomeScene"));
    HomeCommonDao::ReConnect();
    SearchTagDao::Reset();
    Start(SearchTagDao::Using(false));  // loads the tags in the background, as the home doesn't show them
    readerEvents->storyAdded.Add(this, [this] { ResetHomeTab(); });
    readerEvents->chapterReleased.Add(this, [this] { Start(Reload()); });
}

void HomeScreen::OnStart() {
    SessionData::Set(DAILY_FREE_ICON_FLAG, true);
    // No list popup is open when the home starts.
    SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG, 0);
    SessionData::Set(HOME_RECOMMEND_POPUP_OPEN_FLAG, 0);
    Start(Begin());
}

Task<> HomeScreen::Begin() {
    CallOverlay overlay;
    overlay.KeepVisible();
    co_await RenewPrices();  // must run first: it compares the last sale's end with the catalogue's age
    if (MasterDao::isTimeout()) MasterDao::Reset();
    co_await LoadMasterData();
    co_await HomeCommonDao::Using();
    if (HomeData().timeSaleCountdown.IsOver() && !User().timeSaleGstoryList.empty()) {
        HomeCommonDao::ReConnect();  // reloads only once, as the server may keep sending a sale that is over
        co_await HomeCommonDao::Using();
    }
    Start(ReloadAfterSale());
    if (FunctionDao::Singleton().isEnableLeadBanner()) co_await HomeAdvDao::Using();
    co_await HomeRecommendDao::Using();
    overlay.Hide();
    Start(CheckForNews());
    OnDataLoaded();
    Start(CommonSceneManager::StartScene());
    Campaigns::CheckCampaignBatch();
    auto* opening = Get<HomeOpening>();
    co_await opening->ShowFirstPopups();
    opening->CheckSubscriptionUpdate();
    Get<HomeIconButtons>()->SetIconButton();
    Get<NotificationContainer>()->CreateButtons();
    ReserveLoginReminders();
    co_await opening->ShowLinkedListAndPresents();
    if (!EditHomeData().NotificationListActionType(HomeDao::ATION_TYPE_NEWS).empty())
        Tacet::TcPermanentData::SetData(PrefsDataKey::FOOTER_INFO_NEWS_POPUP_FLAG, "1");
    opening->ShowOffers();
    OnSelectTab(TakeFirstTab());
    while (opening->HasPendingPopups() || IsPopupOpen()) co_await NextFrame{};
    tutorialStartFlag_ = true;
    if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) co_await bars->ShowTutorialInfo();
}

void HomeScreen::OnSelectTab(int tabId) { Get<HomePages>()->OnSelectTab(tabId); }

Task<> HomeScreen::CheckForNews() {
    const bool isKnown = co_await HomeDao::UsingBackUser();
    if (isKnown) {
        SetFooterBadge();
        if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) bars->CheckNewstopicsDate();
    }
    UpdateTabBadges();  // also after a failed request: the badges then depend on the dates of the last visit
}

void HomeScreen::SetFooterBadge() const {
    SessionData::Set(FOOTER_CHALLENGE_BADGE_FLAG,
                     IsNewSince(homeNotices->ChallengeStartDate, PrefsDataKey::CHALLENGE_START_DATE));
    if (const int cleared = HomeData().challengeClearCount; cleared != 0)
        SessionData::Set(FOOTER_CHALLENGE_CLEAR_COUNT, cleared);
    SessionData::Set(FOOTER_GACHA_FREE_FLAG,
                     IsNewSince(HomeData().freeGachaStartDate, PrefsDataKey::FREE_GACHA_START_DATE));
    Get<HomeOpening>()->CheckCompelMessage();
}

// Loads the data again when a sale ends, unless the reader has bought all its stories.
Task<> HomeScreen::ReloadAfterSale() {
    for (;;) {
        const std::vector<UTimeSaleDto> sales = User().timeSaleGstoryList;
        co_await UntilNextExpiry(*this, {HomeData().timeSaleCountdown});
        const auto isBought = [](const UTimeSaleDto& sale) { return User().isGstoryPurchase(sale.gstoryId); };
        if (!std::ranges::all_of(sales, isBought)) co_await Reload();
    }
}

Task<> HomeScreen::Reload() {
    // The first popups show data that only the last reply contains. Loading again would replace these data,
    // so this waits until the popups are closed.
    while (!tutorialStartFlag_) co_await NextFrame{};
    HomeCommonDao::ReConnect();
    co_await HomeCommonDao::Using();
    ResetHomeTab();
    HomeOpeningStories::ShowReleasedChapter(*this);
    Start(HomeOpeningNotices::ShowExpiredTickets(TicketNotices::Frequency::Once));
}

void HomeScreen::ResetHomeTab() {
    Get<HomePages>()->ResetHomeTab();
    if (User().timeSaleGstoryList.empty()) Get<HomeIconButtons>()->HideSaleButton();
}
