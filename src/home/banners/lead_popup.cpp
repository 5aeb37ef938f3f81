/*
 * Opens the advertisement popups when they are due, and the browser when one is tapped.
 * OpenWhenDue reads the advertisements and the server's time from HomeAdvertisements, so
 * HomeAdvDao::Using has to run first. Each popup keeps its own copy of its advertisement for the
 * tap.
 */
#include "home/banners/lead_popup.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/opening/pages.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/open_in_browser.h"
#include "shell/widgets/fade_in.h"
#include "state/user/user_dao.h"

using Tacet::TcPermanentData::GetData;

namespace {

constexpr int kSecondPlayerType = 2;

bool IsDue() {
    if (User().playerType != kSecondPlayerType ||
        User().GetDtoTutorialDisplay(TutorialType::MissionFirstTime, 0))
        return false;
    const auto last = ParseNumber<std::int64_t>(GetData(PrefsDataKey::LEAD_POPUP_DATE));
    // A missing or unreadable date counts as due. Both times come from the server's clock, so a
    // change of the device's clock doesn't matter.
    return !last || HomeOpeningPages::HaveHoursPassed(HomeAdvDao::DISPLAY_INTERVAL, *last,
                                                      HomeAdvertisements().nowTimeStamp);
}

Task<> Lead(Advertisement advertisement) {
    const bool isOpen = co_await WebPages::OpenInBrowser(advertisement.link);
    // Only a tap that really opened the browser is reported.
    if (isOpen) co_await ReportAdvertisementTap(advertisement);
}

}  // namespace

void LeadPopup::OpenWhenDue() {
    // The exchange returns the old flag and sets it in one step: the first call gets false and
    // counts as the first visit, later ones get true. It runs before the other checks, so the
    // first visit is used up even if no popup is due.
    const bool isFirstVisit =
        !std::exchange(SessionData::Edit(SessionDataKey::LEAD_POPUP_DISPLAY_FLAG), true);
    const HomeAdvDao& all = HomeAdvertisements();
    if (isFirstVisit || !IsDue() || (!all.popupFirst && !all.popupSecond)) return;
    for (const Advertisement* each : {&all.popupFirst, &all.popupSecond})
        if (*each) CommonPopupManager::ShowPopup<LeadPopup>(CairnConfig::POPUP_LEAD)->SetData(*each);
    // Reached only if at least one popup opened, so a visit without advertisements doesn't restart
    // the interval.
    Tacet::TcPermanentData::SetData(PrefsDataKey::LEAD_POPUP_DATE, std::to_string(all.nowTimeStamp));
}

void LeadPopup::SetData(const Advertisement& advertisement) {
    advertisement_ = advertisement;
    const Object& picture = *Host().Child("LeadImg");
    FadeInPicture(*picture.Child("Texture"), advertisement.imageUrl, picture.Child("Loading"));
}

void LeadPopup::OnTapLeadImg() { Start(Lead(advertisement_)); }

static const auto type =
    ComponentType<LeadPopup>("LeadPopup").Method("OnTapLeadImg", &LeadPopup::OnTapLeadImg);
