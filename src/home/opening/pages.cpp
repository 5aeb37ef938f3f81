/*
 * Opens web pages over the home, one after another, and keeps marks so that they don't come back
 * too soon. Marks in SessionData tell what has happened in this run of the app; those in
 * TcPermanentData are the stored ones. Where a page gets a stored mark, it is written before the
 * page opens, so a wait that is cut off doesn't bring the page back.
 */
#include "home/opening/pages.h"

#include "core/net/web_page_paths.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/parse_number.h"
#include "shared/home/home_dao.h"
#include "shell/web/web_pages.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;
using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

namespace {

std::string KeyOf(const MStartupPopupDto& page) {
    return fmt::format(fmt::runtime(PrefsDataKey::STARTUP_POPUP_DATA), page.startupPopupId);
}

bool IsDue(const MStartupPopupDto& page) {
    // Without a stored time that can be read, the page is due.
    const auto shown = ParseNumber<std::int64_t>(GetData(KeyOf(page)));
    return !shown || HomeOpeningPages::HaveHoursPassed(page.displayInterval, *shown, HomeData().nowTimeStamp);
}

}  // namespace

bool HomeOpeningPages::HaveHoursPassed(int hours, std::int64_t from, std::int64_t to) {
    constexpr double kHour = 3600;
    // With 24 hours, 84600 seconds are 23.5 hours, which round to 24 and pass; one second less
    // rounds to 23 and doesn't.
    return std::nearbyint(static_cast<double>(to - from) / kHour) >= hours;
}

Task<> HomeOpeningPages::ShowStartPages() {
    const auto pages = HomeData().mStartupPopupDao;
    for (const auto& page : pages->GetDtoList()) {
        // Set on reaching the last entry, before its interval is checked, so also when that page
        // isn't due. An empty list leaves the flag alone.
        if (page == pages->GetDtoList().back()) SessionData::Set(STARTUPOPUP_FLAG, true);
        if (!IsDue(*page)) continue;
        SetData(KeyOf(*page), std::to_string(HomeData().nowTimeStamp));
        co_await WebPages::OpenAndWait(page->url);
    }
}

Task<> HomeOpeningPages::ShowBeginnerSet() {
    const bool isFirstVisit = !std::exchange(SessionData::Edit(BEGINNER_SET_POPUP_FLAG), true);
    const FunctionDao& functions = FunctionDao::Singleton();
    if (isFirstVisit || !HomeData().beginnerSetDto || !functions.isEnableBeginnerImprovement() ||
        !functions.isEnableBeginnerImprovementBeginnerSetPop())
        co_return;
    const std::string page = HomeData().beginnerSetDto->GetBeginnerSetPopupUrl();
    if (!page.empty()) co_await WebPages::OpenAndWait(page);
}

// Shows the page about monthly plans once. It counts as shown if the shop has shown it in this run of the
// app.
Task<> HomeOpeningPages::ShowPlans() {
    const std::string& page = HomeData().subscriptionPopupUrl;
    if (page.empty()) co_return;
    // Noted after the check of the address, so a visit without a page to show doesn't count as the
    // first.
    const bool isFirstVisit = !std::exchange(SessionData::Edit(SUBSCRIPTION_POPUP_FLAG), true);
    if (isFirstVisit) co_return;
    const bool wasInShop = SessionData::Get<bool>(SUBSCRIPTION_POPUP_FLAG_SHOP);
    // A visit to the shop gets past the stored mark: both marks are then written, but no page
    // opens.
    if (!wasInShop && !GetData(PrefsDataKey::SUBSCRIPTION_POPUP_FLAG).empty()) co_return;
    SetData(PrefsDataKey::SUBSCRIPTION_POPUP_FLAG, "1");
    SessionData::Set(SUBSCRIPTION_POPUP_FLAG_HOME, true);
    if (!wasInShop) co_await WebPages::OpenAndWait(page);
}

Task<> HomeOpeningPages::ShowPassportShop() {
    const FunctionDao& functions = FunctionDao::Singleton();
    if (!User().tesseraJoinFlag || !functions.isEnableLeadBanner() ||
        !functions.isEnableLeadBannerTesseraShop() || !GetData(PrefsDataKey::TESSERA_SHOP_POPUP_FLAG).empty())
        co_return;
    SetData(PrefsDataKey::TESSERA_SHOP_POPUP_FLAG, "1");
    co_await WebPages::OpenAndWait(CairnConfig::WEBVIEW_TESSERA_SHOP);
}
