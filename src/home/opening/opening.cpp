#include "home/opening/opening.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/banners/lead_popup.h"
#include "home/opening/appeal_movie.h"
#include "home/opening/notices.h"
#include "home/opening/pages.h"
#include "home/opening/rewards.h"
#include "home/opening/stories.h"
#include "home/screen/home_screen.h"
#include "home/seemore/home_list_popups.h"
#include "interfaces/bonuses.h"
#include "interfaces/bookshelf.h"
#include "interfaces/dailyfree.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log_config.h"
#include "shell/header/header_footer_panel.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/web_pages.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;
using SessionData::Take;

namespace {

// Opens the popups of the stories that the reader had open before a chapter or a film.
void ReopenStoryDetail() {
    while (const int story = StoryDetail::TakeStoryIdToReopen()) {
        StoryDetail::Show(story, EventLogConfig::ROUTE_STORY_END);
    }
}

void ReopenDailyFree() {
    if (const int id = Take(DAILY_FREE_ID); id != 0) DailyFree::Show(id, false);
}

// Opens the challenges if there are new ones, unless the tutorial about challenges is still due.
void ShowNewChallenges() {
    const bool isTutorialDue = User().GetDtoTutorialDisplay(TutorialType::MissionFirstTime, 0);
    if (isTutorialDue || !SessionData::Get<bool>(FOOTER_CHALLENGE_BADGE_FLAG)) return;
    Object::FindFirst<HeaderFooterPanel>()->OnChallengeButton();
}

Task<> OfferSale() { co_await StoryDetail::OfferTimeSale(); }

}  // namespace

Task<> HomeOpening::ShowFirstPopups() {
    co_await Shop::OpenForNewTicket();
    co_await HomeListPopups::ReopenAfterStory();
    if (HomeScreen::IsRenewed() && Take(NEW_STORY_NOTICE_POPUP_FLAG) == 1) Bookshelf::ShowNewStories();
    ReopenStoryDetail();
    WebPages::Reopen();
    ReopenDailyFree();
    if (HomeScreen::IsRenewed()) co_await AppealMovie::Play(*this);
}

void HomeOpening::CheckSubscriptionUpdate() { HomeOpeningNotices::ShowPlanRenewals(); }

Task<> HomeOpening::ShowLinkedListAndPresents() {
    co_await HomeListPopups::ShowLinkedList();
    co_await HomeOpeningNotices::ShowExchangedItems();
    if (!Tacet::TcPermanentData::GetData(PrefsDataKey::TUTORIAL_SKIP_FLAG).empty()) co_return;
    co_await Presents::ShowBonusSeries(*this);
    const bool isTutorialDue = User().GetDtoTutorialDisplay(TutorialType::FirstLaunchApp, 0);
    if (!isTutorialDue) laterPopupsTask_ = Start(ShowLaterPopups());
}

// Shows presents, then pages with offers, one after another. The remaining popups open on top of one another.
// Panels below the header wait until all popups are closed.
Task<> HomeOpening::ShowLaterPopups() {
    co_await Presents::ShowTodaysBonus(*this, HomeScreen::IsRenewed());
    Presents::ShowPurchasedBonuses(*this);
    co_await NextFrame{};
    co_await HomeOpeningPages::ShowBeginnerSet();
    co_await HomeOpeningPages::ShowPlans();
    co_await HomeOpeningPages::ShowPassportShop();
    Start(ShowPages());
    ShowNewChallenges();
    LeadPopup::OpenWhenDue();
    HomeOpeningStories::ShowReleasedChapter(*this);
    if (HomeScreen::IsRenewed()) Start(HomeOpeningStories::OpenNewStoriesWhenDue());
}

// The server's web pages only open on the first visit in a run of the app. New rewards are shown after them.
Task<> HomeOpening::ShowPages() {
    const bool isFirstVisit = !SessionData::Get<bool>(STARTUPOPUP_FLAG);
    if (isFirstVisit && !HomeData().mStartupPopupDao) {
        HomeOpeningStories::OpenPanels(*this);
        co_return;
    }
    if (isFirstVisit) co_await HomeOpeningPages::ShowStartPages();
    HomeOpeningStories::OpenFavoriteTitlePopup(*this);
    if (isFirstVisit) HomeOpeningRewards::ShowGrantedRewards();
    Start(HomeOpeningRewards::ShowBirthdayCoupons());
}

void HomeOpening::ShowOffers() {
    Start(HomeOpeningNotices::ShowExpiredTickets(TicketNotices::Frequency::Always));
    HomeOpeningRewards::ShowBonusChance();
    if (!User().timeSaleGstoryList.empty()) Start(OfferSale());
}

void HomeOpening::CheckCompelMessage() { HomeOpeningNotices::UpdateBirthdayMessageBadge(); }

void HomeOpening::UseExchangeHeartInfo(int dailyFreeId) {
    Start(HomeOpeningRewards::ExchangeForDailyFree(dailyFreeId));
}

static const auto type = ComponentType<HomeOpening>("HomeOpening");
