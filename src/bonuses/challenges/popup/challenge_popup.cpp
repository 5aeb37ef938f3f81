/*
 * Runs the popup with tabs for limited, normal and cleared challenges. OnCreate hides the contents
 * and starts ShowTask, which has the server check the challenges, chooses the first tab and fades
 * the popup in. From then on ChangeTab does the work: it loads a tab's list if needed, fills it,
 * moves the bar and cross-fades the lists. `nowTab_` stays empty until the first change is
 * complete, which is how the steps recognise the opening.
 */
#include "bonuses/challenges/popup/challenge_popup.h"

#include "bonuses/challenges/texts.h"
#include "core/storage/session_data.h"
#include "interfaces/bonuses.h"
#include "interfaces/gacha.h"
#include "interfaces/home.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/calls/spend.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;
using enum ChallengePopup::TAB;

namespace {

constexpr char kHelp[] = "/webview/challenge_help.php";
constexpr float kBarWay = 130, kBarHeight = -22;  // layout units: distance between tabs, and y position
constexpr float kRewardHeight = 100;  // layout units: the prize wheel's button, with the space around it
constexpr float kSlide = 0.3f;        // seconds that a fade or a slide takes

constexpr Color kGrey{0.5f, 0.5f, 0.5f, 1};  // for tabs that can't be tapped

// Both arrays are indexed with the values of TAB, so their order must follow that of the enum.
constexpr const char* kTabs[] = {"LimitedTab", "NormalTab", "ClearTab"};
constexpr const char* kLists[] = {"Limited", "Normal", "Clear"};

// Set in OnCreate and emptied in OnCloseButton, so Challenges::Refresh finds a popup only between
// the two.
RunState<Ref<ChallengePopup>> current;

}  // namespace

void ChallengePopup::Show() { CommonPopupManager::ShowPopup(CairnConfig::POPUP_CHALLENGE); }

void Challenges::Refresh() {
    ChallengePopup* open = ChallengePopup::Current();
    if (!open) return;
    // Closing has to come first, because it empties `current`. The other way round, it could wipe
    // out the entry that the new popup has just made for itself.
    open->OnCloseButton();
    ChallengePopup::Show();
}

ChallengePopup* ChallengePopup::Current() { return current->Get(); }

Object& ChallengePopup::List(TAB tab) const {
    return *Contents().Child("ScrollPanel")->Child(kLists[static_cast<int>(tab)]);
}

void ChallengePopup::OnCreate() {
    current = this;
    // Stays hidden until ShowTask has had its answer and put the parts in place, so the reader
    // doesn't see them jump.
    Contents().SetShown(false);
    // The answer is kept in the member before the update starts, so it holds for this popup
    // whatever the update changes.
    tutorialFlag_ = User().GetDtoTutorialDisplay(MissionFirstTime, 0) &&
                    FunctionDao::Singleton().isEnableChallengeTutorial();
    if (tutorialFlag_) Start(TutorialUpdateDao::Using(MissionFirstTime, true, 0));
    StartOnce(ShowTask());
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(),
                                     "ChallengePopup"));
}

// An ID of 0 stands for no particular challenge and is left out of the request. Returns false if
// the call brought no data, in which case no missions are reported.
Task<bool> ChallengePopup::CheckChallenge(int challengeId) {
    Json::Object fields;
    if (challengeId != 0) fields["m_challenge_id"] = challengeId;
    const Payment checked = co_await CommonWebRequest::Spend(CairnConfig::API_CHECK_CHALLENGE, fields);
    if (!checked.data) co_return false;
    Json::Reader reply(*checked.data, "checked challenges");
    ReportBeginnerMissions(reply);
    co_await NextFrame{};
    co_return true;
}

Task<> ChallengePopup::ShowTask() {
    // The check comes before any list is loaded, so that the lists can already reflect what it has
    // changed. Its result isn't used: the popup opens after a failed check too.
    co_await CheckChallenge();
    AddRouletteButton();
    // The limited challenges come first only while there is an end date for them.
    const TAB first = homeNotices->ChallengeEndDate.empty() ? NORMAL_CHALLENGE : LIMITED_CHALLENGE;
    // The bar is placed before the contents appear, without a slide.
    MoveBar(first, true);
    Contents().SetShown(true);
    TweenAlpha::Begin(Contents(), 0, 1, {.duration = kSlide});
    co_await ChangeTab(first);
}

// Shows the button to the prize wheel and makes room for it, if both functions are switched on;
// otherwise the layout stays as it is. The shift is relative to the present position, so this must
// run only once for each popup.
void ChallengePopup::AddRouletteButton() {
    const FunctionDao& functions = FunctionDao::Singleton();
    if (!functions.isEnableReward() || !functions.isEnableRewardRoulette()) return;
    rewardHeight_ = kRewardHeight;
    SetShown(Contents(), "RewardButton", true);
    ShowRouletteRemaining();
    for (const char* part : {"Tabs", "ClearedBar", "Tutorial"}) {
        Object& below = *Contents().Child(part);
        // With a height of 100, a part at y = -50 moves down to -150.
        below.SetPosition(below.Position().x, below.Position().y - rewardHeight_);
    }
}

void ChallengePopup::ShowRouletteRemaining() const {
    const int left = User().rouletteRemainingCount;
    SetText(Contents(), "RewardButton/Remaining",
            left > 0 ? fmt::format(Message::ChallengeRewardRemaining, left) : Message::ChallengeRewardEnd);
}

// Loads a tab's list at most once for each popup if the call succeeds. A tab that is already
// loaded also gives true, so ChangeTab fills it again from the stored list.
Task<bool> ChallengePopup::LoadChallenges(TAB tab) {
    if (loadedTabs_.contains(tab)) co_return true;
    const ChallengeKind kind = tab == LIMITED_CHALLENGE ? ChallengeKind::Limited : ChallengeKind::Normal;
    const bool isThere = tab == CLEAR_CHALLENGE ? co_await ClearChallengeListDao::Using()
                                                : co_await ChallengeListDao::Using(kind);
    if (isThere) loadedTabs_.insert(tab);  // otherwise, returning to the tab loads it again
    co_return isThere;
}

// Switches to another tab, and does nothing if it is the present one. If loading fails, the list
// isn't filled but the tab still changes.
Task<> ChallengePopup::ChangeTab(TAB next) {
    if (nowTab_ == next) co_return;
    if (co_await LoadChallenges(next)) FillTab(next);
    if (next == CLEAR_CHALLENGE) {
        // The count is set to 0 before the badges are updated, so that the update can already find
        // the new value.
        SessionData::Set(FOOTER_CHALLENGE_CLEAR_COUNT, 0);
        Home::UpdateTabBadges();
    }
    ShowRouletteRemaining();
    // Read after loading, because the reply may have brought a new count. Without cleared
    // challenges, the button of their tab can't be tapped.
    const bool hasCleared = challenges->clearChallengeCount != 0;
    const Object& cleared = *Contents().Child("Tabs/ClearTab");
    cleared.Get<Button>()->SetEnabled(hasCleared);
    MoveBar(next, !nowTab_);
    co_await CrossFadeTo(next);
    // Set last, because MoveBar's flag and CrossFadeTo still need to know the tab that is being
    // left, or that there was none.
    nowTab_ = next;
}

void ChallengePopup::MoveBar(TAB to, bool isFirst) const {
    const Object& tabs = *Contents().Child("Tabs");
    // The middle tab lies at x = 0. The first has the value 0, which gives (0 - 1) * 130 = -130,
    // and the third has 2, which gives 130.
    const Vec3 place((static_cast<float>(to) - 1) * kBarWay, kBarHeight, 0);
    for (int i = 0; i < static_cast<int>(std::size(kTabs)); ++i) {
        const bool isEmpty = i == static_cast<int>(CLEAR_CHALLENGE) && challenges->clearChallengeCount == 0;
        // The selected tab is tested first, so it is pink even if it is the cleared one and has no
        // entries.
        const Color& color = i == static_cast<int>(to) ? CairnConfig::COLOR_PINK
                             : isEmpty                 ? kGrey
                                                       : CairnConfig::COLOR_NAVY;
        TweenColor::Begin(*tabs.Child(kTabs[i])->Child("Label"), color, {.duration = kSlide});
    }
    Object& bar = *tabs.Child("Bar");
    if (isFirst)
        bar.SetPosition(place);
    else
        TweenPosition::Begin(bar, place, {.duration = kSlide, .curve = Curve::EaseInOut});
}

// The old list fades out for 0.15 seconds and is then hidden, before the new one fades in for 0.3.
// At the opening there is no old list, so only the second part runs.
Task<> ChallengePopup::CrossFadeTo(TAB to) {
    if (nowTab_) {
        Object& before = List(*nowTab_);
        TweenAlpha::Begin(before, 1, 0, {.duration = kSlide / 2});
        co_await Seconds{kSlide / 2};
        before.SetShown(false);
    }
    // Fitted before it is shown, so that the list doesn't change its size in view.
    FitListToTab(to);
    List(to).SetShown(true);
    TweenAlpha::Begin(List(to), 0, 1, {.duration = kSlide});
    Contents().Child("ScrollPanel")->Get<ScrollView>()->ResetPosition();
    // Waits for the fade to end, so that ChangeTab records the new tab only when its list is fully
    // visible.
    co_await Seconds{kSlide};
}

void ChallengePopup::OnChallengeHelp() { WebPages::Open(kHelp); }

void ChallengePopup::OnRewardButton() {
    // The wheel may outlast this popup, so the callback holds a Ref and checks it before updating
    // the number of turns left.
    Gacha::ShowRoulette([self = Ref<ChallengePopup>(this)] {
        if (self) self->ShowRouletteRemaining();
    });
}

void ChallengePopup::OnCloseButton() {
    // Only the first call closes the popup; a second tap, or a Refresh after it, must not close it
    // again.
    if (std::exchange(isClose_, true)) return;
    // Emptied before closing, so that Refresh doesn't take a popup that is on its way out for an
    // open one.
    current = nullptr;
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<ChallengePopup>("ChallengePopup")
                             .Method("OnCloseButton", &ChallengePopup::OnCloseButton)
                             .Method("OnLimitedChallengeButton", &ChallengePopup::OnLimitedChallengeButton)
                             .Method("OnNormalChallengeButton", &ChallengePopup::OnNormalChallengeButton)
                             .Method("OnClearChallengeButton", &ChallengePopup::OnClearChallengeButton)
                             .Method("OnChallengeHelp", &ChallengePopup::OnChallengeHelp)
                             .Method("OnOpenGiftButton", &ChallengePopup::OnOpenGiftButton)
                             .Method("OnRewardButton", &ChallengePopup::OnRewardButton);
