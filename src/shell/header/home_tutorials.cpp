// Balloons that explain the home, one after the other with each tap. For all but one, the server stores
// whether the reader has seen them.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/event_log.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/resident/feature_hooks.h"
#include "shell/texts/message.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/texts.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/master/function_dao.h"
#include "state/user/ticket_time.h"

namespace {

using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

constexpr int kWithoutOtherApps = 1;  // a value of userInstallType: the reader has no other app of ours

struct Balloon {
    TutorialType tutorial;  // 0: the app stores whether it was seen, not the server
    bool (*isDue)();
    const char* text;
    // Names of the object at which the balloon points, on the new and on the older home screen. If the object
    // isn't visible, the balloon is shown at a later visit.
    std::string_view renewed, older;
    bool leadsToChallenges = false;  // the challenges popup opens after the balloon
};

const FunctionDao& Functions() { return FunctionDao::Singleton(); }

bool IsUnseen(TutorialType tutorial) { return User().GetDtoTutorialDisplay(tutorial, 0); }

// False on the ranking and search pages: they show no tabs, and little of what the balloons explain.
bool HasTabs() {
    const HomeTabs::TAB tab = HomeTabs::nowSelectTab;
    return tab != HomeTabs::TAB::RANKING && tab != HomeTabs::TAB::SEARCH;
}

template <TutorialType tutorial>
bool IsNext() {
    return HasTabs() && IsUnseen(tutorial);
}

constexpr Balloon kBalloons[] = {
    {FooterTitleListButton, IsNext<FooterTitleListButton>, Message::TutorialMessage14, "FreeTab", "FreeTab"},
    {DailyFreeIcon,
     [] {
         return IsNext<DailyFreeIcon>() && Functions().isEnableBeginnerImprovement() &&
                Functions().isEnableBeginnerImprovementDailyFreeIcon();
     },
     Message::TutorialMessage29, "DailyFreeButton", "DailyFreeButton"},
    {MissionFirstTime, [] { return IsNext<MissionFirstTime>() && Functions().isEnableChallengeTutorial(); },
     Message::TutorialMessage25, "ChallengeTab", "Button2", true},
    {{},
     [] {
         const std::string offer = GetData(PrefsDataKey::LIMITED_ITEM_BEGINNER);
         return !offer.empty() && offer != "0";
     },
     Message::TutorialMessage26,
     "Point",
     "Point"},
    {MissionFirstTime, IsNext<MissionFirstTime>, Message::TutorialMessage25, "ChallengeTab", "Button2"},
    {FooterVipButton, [] { return User().IsMember() && IsNext<FooterVipButton>(); },
     Message::TutorialMessage3, "VipTab", "Button1"},
    {ReadingStory, [] { return GetData(PrefsDataKey::READING_STORY_FLAG) == "1" && IsUnseen(ReadingStory); },
     Message::TutorialMessage28, "BookshelfButton", "BookshelfButton"},
};

Task<> ReportFreeStories() {
    return EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_TUTORIAL, EventLogDao::CurrentScreenName(), "",
                                      "", "|status=吹き出しチュートリアル|");
}

}  // namespace

Task<> HeaderFooterPanel::ShowTutorialInfo() {
    if (!IsOnHome()) co_return;
    if (IsUnseen(FirstLaunchApp) && !SessionData::Get<bool>(SessionDataKey::PROLOGUE_TUTORIAL_FLAG)) {
        co_await featureHooks->GuideNewReader();
        co_return;
    }
    if (!GetData(PrefsDataKey::TUTORIAL_SKIP_FLAG).empty()) co_return;
    if (IsNext<FooterTitleListButton>() && User().userInstallType != kWithoutOtherApps) {
        // Readers who also use another of our apps already know the free stories.
        Start(TutorialUpdateDao::Using(FooterTitleListButton, true, 0));
        Start(ReportFreeStories());
        co_return;
    }
    for (const Balloon& balloon : kBalloons) {
        const Ref<Object> target = Object::Find(hasNewHome_ ? balloon.renewed : balloon.older);
        if (!balloon.isDue() || !target || !target->IsActive()) continue;
        if (balloon.tutorial == 0)
            SetData(PrefsDataKey::LIMITED_ITEM_BEGINNER, "0");
        else if (!balloon.leadsToChallenges)  // the challenges popup itself reports that it was seen
            Start(TutorialUpdateDao::Using(balloon.tutorial, true, 0));
        std::vector<Tutorial::Step> steps{{balloon.text, target}};
        co_await Tutorial::Explain(&Host(), std::move(steps));
        if (balloon.tutorial == FooterTitleListButton) Start(ReportFreeStories());
        if (balloon.leadsToChallenges) CommonPopupManager::ShowPopup(CairnConfig::POPUP_CHALLENGE);
        const bool isLast = balloon.tutorial == DailyFreeIcon && !Functions().isEnableChallengeTutorial();
        if (isLast || balloon.leadsToChallenges) co_return;
    }
}

void HeaderFooterPanel::ShowUnlitedTicketTutorial() {
    if (TicketTime::IsRunning(User().unlimitedTicketInfo) && IsUnseen(UseUnlimitedTicketFirstTime) &&
        !ticketExplanation_.IsRunning())
        ticketExplanation_ = Start(ExplainTicket());
}

Task<> HeaderFooterPanel::ExplainTicket() {
    std::vector<Tutorial::Step> steps{
        {Message::TutorialMessage19, GetHeader()->Child("UnlimitedTicketLabel")}};
    co_await Tutorial::Explain(&Host(), std::move(steps));
    Start(TutorialUpdateDao::Using(UseUnlimitedTicketFirstTime, true, 0));
    OnTicketClick();
}
