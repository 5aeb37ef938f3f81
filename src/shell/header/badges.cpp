// Badges on the footer's buttons, which show that there is something new.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/date_time.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/header/time_left.h"
#include "state/user/user_dao.h"

namespace {

using Tacet::TcPermanentData::GetData;

}  // namespace

void HeaderFooterPanel::SetBookshelfBadge() {
    GetFooter()->Child("BookshelfButton/Badge")->SetShown(homeNotices->BookshelfNewFlag);
}

void HeaderFooterPanel::UpdateFooterBadges() {
    SetBookshelfBadge();
    if (hasNewHome_) return;  // the new home screen updates the other badges itself
    SetInfoBadge();
    SetChallengeBadge(*GetFooter()->Child("Button2"));
    SetVipBadge(*GetFooter()->Child("Button1"));
}

// The new home screen marks news and campaigns on one of its tabs instead.
void HeaderFooterPanel::SetInfoBadge() {
    if (hasNewHome_) return;
    const HomeNotices& notices = homeNotices;
    // The server's dates can be compared as texts.
    const bool hasCampaign = notices.CampaignLatestDate > GetData(PrefsDataKey::FOOTER_INFO_BADGE_DATE);
    const bool hasNews = GetData(PrefsDataKey::FOOTER_INFO_NEWS_POPUP_FLAG) == "1";
    GetFooter()
        ->Child("MypageButton/Badge")
        ->SetShown(hasNews || hasCampaign || notices.ProfileImageBadgeFlag);
}

void HeaderFooterPanel::SetChallengeBadge(const Object& button) {
    using namespace SessionDataKey;
    if (IsOnHome()) {
        const auto end = Dates::Parse(homeNotices->ChallengeEndDate),
                   now = Dates::Parse(homeNotices->ChallengeNowDate);
        const bool isEnding = end && now;
        button.Child("LimitBalloon")->SetShown(isEnding);
        if (isEnding) button.Child("LimitBalloon/Label")->Get<Label>()->SetText(TimeLeftText(*end - *now));
    }
    const int cleared = SessionData::Get<int>(FOOTER_CHALLENGE_CLEAR_COUNT);
    button.Child("ClearBadge")->SetShown(cleared != 0);
    button.Child("ClearBadge/Label")->Get<Label>()->SetText(std::to_string(cleared));
}

// Shows at most one balloon: for the reader's birthday, or else for a character's birthday, or else for
// events. A birthday balloon also hides the badge for a free event play.
void HeaderFooterPanel::SetVipBadge(const Object& button) {
    using namespace SessionDataKey;
    const HomeNotices& notices = homeNotices;
    const auto show = [&button](const char* name, bool shown) { button.Child(name)->SetShown(shown); };
    const auto congratulate = [&](const char* balloon, SessionKey<bool> unseen) {
        const bool isShown = SessionData::Get(unseen, true);
        show(balloon, isShown);
        if (!isShown) return;
        for (const char* other : {"YourBirthdayBallon", "HisBirthdayBallon", "Badge", "GachaBallon"})
            if (std::string_view(other) != balloon) show(other, false);
    };
    show("CompelMessageBadge", notices.NormalMessageFlag);
    if (notices.YourBdMessageFlag)
        return congratulate("YourBirthdayBallon", FOOTER_YOUR_BIRTHDAY_MESSAGE_FLAG);
    if (notices.HisBdMessageFlag) {
        if (!button.Child("YourBirthdayBallon")->IsShown())
            congratulate("HisBirthdayBallon", FOOTER_HIS_BIRTHDAY_MESSAGE_FLAG);
        return;
    }
    if (notices.GachaAppealFlag && notices.MicrointeractionStartFlag) show("GachaBallon", true);
    const bool hasFreeDraw = notices.FreeGachaFlag && User().userInstallType != 1;
    show("Badge", hasFreeDraw && SessionData::Get(FOOTER_GACHA_FREE_FLAG, true));
    show("YourBirthdayBallon", false);
    show("HisBirthdayBallon", false);
}
