/*
 * Loads a story and keeps its popup up to date while it is open. Load starts ShowStoryPopupTask,
 * which hides the sheet, fetches tickets and details, fills the popup and fades it in. Show, its
 * last big step, also starts ReloadWhenOutdated, which waits for a change, fetches the details
 * again and calls Show once more, so the cycle goes on until a task is stopped or a reload fails.
 * gstoryId is set first, as the other methods read it from there.
 */
#include "storydetail/popup/story_popup.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "interfaces/shop.h"
#include "interfaces/tickets.h"
#include "platform/scene/component_types.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/language/translations.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/until_next_expiry.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "state/user/ticket_time.h"
#include "state/user/user_dao.h"
#include "storydetail/story_detail_dao.h"

using namespace SessionDataKey;

namespace {

constexpr float kFadeDelay = 0.05f;  // seconds
constexpr float kFadeTime = 0.35f;

void NoteForRecommendations(const GStoryInfoDto& info) {
    PrefsCustomData::Set(PrefsDataKey::RECCOMEND_DATA, info.gstoryId, PrefsCustomData::ReccomendDisplayCount);
    // A story that needs no exchange or has been obtained doesn't belong among those not bought,
    // so an earlier note is removed.
    if (info.storyExchangeFlag == 0 || info.storyExCompFlag == 1)
        PrefsCustomData::Remove(PrefsDataKey::RECCOMEND_NOT_BUY_DATA, info.gstoryId);
    else
        PrefsCustomData::Set(PrefsDataKey::RECCOMEND_NOT_BUY_DATA, info.gstoryId,
                             PrefsCustomData::ReccomendDisplayCount);
}

}  // namespace

Object& StoryPopup::Sections() const { return *Sheet().Child("ScrollPanel/Sections"); }
Object& StoryPopup::Section(std::string_view path) const { return *Sections().Child(path); }

// Both tasks write the same details and sections, so the old ones are stopped first. Otherwise a
// slow answer for the previous story could replace the new one.
void StoryPopup::Load(int story) {
    loadTask_.Stop();
    reloadTask_.Stop();
    loadTask_ = Start(ShowStoryPopupTask(story));
}

Task<> StoryPopup::ShowStoryPopupTask(int story) {
    gstoryId = story;
    LogOpening();
    // Hides the previous story's content while the new one is loading.
    Sheet().SetShown(false);
    const StoryDetailRef detail = co_await LoadDetail();
    // The reader can close the popup while the details are loading; the error message below would
    // then come up for nothing.
    if (!CommonPopupManager::IsOpen(Host())) co_return;
    mGstoryDto = MasterDao::MGstoryDao()->GetAnyDto(story);
    if (!detail || !detail->gstoryInfo || !mGstoryDto) {
        CloseWithError();
        co_return;
    }
    detail_.Show(detail);
    const GStoryInfoDto& info = *detail->gstoryInfo;
    NoteForRecommendations(info);
    favorite = info.favoriteFlag;
    const std::string caption = co_await MTranslateDao::StoryCaption(story, info.caption);
    Sheet().SetShown(true);
    // The page opens by itself only if the history flag is 1 and there is an address;
    // OnTapLandingPage opens it on request.
    if (info.storyDetailHistoryFlag == 1 && !info.lpUrl.empty()) co_await ShowLandingPage(info.lpUrl);
    // Set here and not in Show, so a silent reload leaves a caption that the reader has unfolded
    // as it is.
    SetCaption(caption);
    Show(true);
    FadeIn();
}

Task<StoryDetailRef> StoryPopup::LoadDetail() {
    co_await Tickets::LoadStories(gstoryId);
    const bool wantsTicket = co_await TicketNotices::ShowExpired();
    // In the shop the reader may get a new ticket, so the tickets are loaded a second time. The
    // details are fetched last, when this is settled.
    if (wantsTicket) {
        co_await Shop::OpenAndWait(Shop::TAB::UNLIMITED_TICKET);
        co_await Tickets::LoadStories(gstoryId);
    }
    co_return co_await StoryDetailDao::Using(gstoryId);
}

void StoryPopup::Show(bool scrollToStart) {
    // Other stories get an empty countdown, which also replaces one left from the story before.
    const TimeReleaseDto* release = IsReleasedOverTime(Detail()) ? Detail().TimeRelease() : nullptr;
    nextChapterCountdown_ = release ? Countdown(release->nowTime, release->nextReleaseTime) : Countdown();
    SetInformationPanel();
    Fill();
    Arrange(scrollToStart);
    reloadTask_ = Start(ReloadWhenOutdated());
}

// Waits until a sale, a ticket or a waiting time has ended, or until the story has been opened in another
// way, such as with a new ticket or plan. Then loads the story again, without scrolling.
Task<> StoryPopup::ReloadWhenOutdated() {
    std::vector<Countdown> ends{nextChapterCountdown_};
    if (Detail().gstoryInfo->saleBeforePoint > 0) ends.push_back(HomeData().timeSaleCountdown);
    // The ticket's end matters only if the ticket covers this story; otherwise its expiry changes
    // nothing here.
    const auto ticket = TicketTime::CurrentCountdown();
    if (ticket && Tickets::IsStoryCovered(gstoryId)) ends.push_back(*ticket);
    // Compares with the state at the start of the wait, and only a change from no to yes counts. A
    // reader who is a member already doesn't cause a reload by that, but buying the story does.
    const auto hasOpened = [this, hadTicket = ticket.has_value(), wasMember = User().IsMember(),
                            wasBought = User().isGstoryPurchase(gstoryId)] {
        return (!hadTicket && TicketTime::CurrentCountdown()) || (!wasMember && User().IsMember()) ||
               (!wasBought && User().isGstoryPurchase(gstoryId));
    };
    co_await UntilNextExpiry(*this, std::move(ends), hasOpened);
    const StoryDetailRef detail = co_await LoadDetail();
    // If the reload fails, the popup keeps the old details without an error message, and no new
    // wait begins.
    if (!detail || !detail->gstoryInfo || !CommonPopupManager::IsOpen(Host())) co_return;
    detail_.Show(detail);
    // Starts the next wait, too, as Show ends by calling this method again.
    Show(false);
}

void StoryPopup::CloseWithError() {
    // Calls the derived class's version where there is one, so its own state is cleaned up as
    // well. The popup closes before the message appears.
    OnCloseButton();
    CommonPopupManager::ShowSmallPopupMessage(Message::StoryDetailError);
}

// Runs on each Load, so moving to another story is logged as an opening, while a silent reload
// isn't. The line about the home tab is added only if a tab other than 0 is stored.
void StoryPopup::LogOpening() {
    if (const int tab = SessionData::Get<int>(TAPLOG_HOME_TAB_ID); tab != 0) {
        const std::string line = fmt::format(Message::TapStoryDetailFromHome, tab, gstoryId);
        Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG, 0));
    }
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(),
                                     EventName(), "", EventParams()));
}

std::string StoryPopup::EventParams() const { return fmt::format("|story={}|", gstoryId); }

void StoryPopup::FadeIn() {
    // A derived class can set a handler that loads a story when its fade-out ends; the fade-in
    // must not keep one.
    TweenAlpha::Begin(Sheet(), 0, 1, {.duration = kFadeTime, .delay = kFadeDelay})->finished.Clear();
}

// Ends at once and doesn't wait until the page is closed, so the popup is filled right behind it.
// The address is taken by value because a task can outlive the caller's string.
Task<> StoryPopup::ShowLandingPage(std::string page) const {
    WebPages::Open(page);
    co_return;
}

void StoryPopup::OnTapLandingPage() { WebPages::Open(Detail().gstoryInfo->lpUrl); }

void StoryPopup::Close() {
    // The route counts for one visit: after this, a chapter started from elsewhere isn't reported
    // with it. StartStory therefore reports before it closes the popup.
    SessionData::Set(TAPLOG_BUY_ROUTE, 0);
    detail_.OnClose();
    CommonPopupManager::Close(Host());
}

// OnCloseButton is virtual, so the pointer given here calls the version of StoryDetailPopup when
// the popup is one.
static const auto type = ComponentType<StoryPopup>("StoryPopup")
                             .Method("OnCloseButton", &StoryPopup::OnCloseButton)
                             .Method("OnTapMain", &StoryPopup::OnTapMain)
                             .Method("OnTapRead", &StoryPopup::OnTapRead)
                             .Method("OnTapLandingPage", &StoryPopup::OnTapLandingPage)
                             .Method("OnFavoriteEvent", &StoryPopup::OnFavoriteEvent);
