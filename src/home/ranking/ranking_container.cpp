/*
 * Shows rankings for a week or a month as lists of titles, stories and characters, of which one is
 * visible. SetRanking loads and sorts the rows of all lists but builds only the selected one;
 * SelectList builds another when it is first chosen, and dragging to the end adds more. nextRow
 * tells how many rows of a list are built. A change of range or order goes through RefillSoon,
 * which sets isStale_, empties the grids and calls SetRanking after a pause. Pinned tabs live
 * outside this object but are shown, hidden and destroyed with it.
 */
#include "home/ranking/ranking_container.h"

#include "core/net/colors.h"
#include "home/ranking/texts.h"
#include "home/screen/controls/home_scrolling.h"
#include "home/screen/home_screen.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/anchors.h"
#include "platform/ui/controls/pull_down.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/event_log.h"
#include "shell/header/header_footer_panel.h"
#include "shell/widgets/fill.h"

namespace {

constexpr std::size_t kPage = 25, displayLimitCount = 100;  // rows: added at once, and in total
constexpr int ScrollMoreReadDelay = 20;  // frames at the list's end before more rows are added
// Pauses in seconds: before the lists are filled, and before more rows are added.
constexpr float kRefillPause = 0.3f, kMorePause = 0.5f;
constexpr float kPinned = -64;  // units from the header to the centre of the pinned tabs

constexpr char kTabs[] = "Scene/Home/Layout/RankingTabs";
// HighlightTabs finds tabs by these names too, so both places must agree.
constexpr struct {
    const char *name, *label;
    void (RankingContainer::*tap)();
} kEachTab[] = {{"WeeklyTab", Message::RankingWeekTab, &RankingContainer::OnWeekTab},
                {"MonthlyTab", Message::RankingMonthTab, &RankingContainer::OnMonthTab},
                {"TitleTab", Message::RankingTitleTab, &RankingContainer::OnTitleTab},
                {"StoryTab", Message::RankingStoryTab, &RankingContainer::OnStoryTab},
                {"CharaTab", Message::RankingCharaTab, &RankingContainer::OnCharaTab}};

}  // namespace

Color RankingContainer::AccentColor() const {
    if (HomeScreen::IsRenewed()) return CairnConfig::COLOR_NAVY;
    return selectRangeTab_ == RankingDao::RANGE_WEEK ? CairnConfig::COLOR_PINK : CairnConfig::COLOR_PURPLE;
}

Object& RankingContainer::GridOf(const RankedList& summary) const {
    return *Host().Child(fmt::format("{}Grid", summary.objectPrefix));
}

void RankingContainer::OnCreate() {
    tabs_ = Host().Child("Tab");
    // Must come before the loop: it can replace tabs_, and the callbacks belong on the new tabs.
    if (HomeScreen::IsRenewed()) PinTabs();
    for (const auto& [name, label, tap] : kEachTab) {
        const Object& tab = *tabs_->Child(name);
        SetText(tab, "Label", label);
        // Pinned tabs outlive this container by a frame, so the callback is removed with the container.
        tab.Get<Button>()->tap.Add(this, [this, tap] {
            (this->*tap)();
            if (homeScrolling_) homeScrolling_->BackToTop();
        });
    }
    auto* sort = Host().First<PullDown>();
    sort->SetItems({Message::RankingSortAverage, Message::RankingSortCount});
    // Selected before the callback is added, so that this first choice doesn't start a refill.
    sort->Select(Message::RankingSortCount);
    SetShown(sort->Host(), "Arrow", false);  // the texts contain arrows
    sort->changed.Add(this, [this] { OnChangePullDown(); });
    scrollView_ = Host().Nearest<ScrollView>();
    if (!scrollView_) return;
    scrollView_->dragStarted.Add(this, [this] {
        // A new drag restarts the count only if the last one has been used up.
        if (!std::exchange(wasDragged_, true)) dragvalueCount_ = 0;
    });
}

// Moves the tabs out of the list, so that they stay below the header while it scrolls.
void RankingContainer::PinTabs() {
    homeScrolling_ = Object::FindFirst<HomeScrolling>();
    // Without the scrolling part the tabs stay in the list, and the later code for pinned tabs
    // does nothing.
    if (!homeScrolling_) return;
    tabs_->DestroyNow();
    tabs_ = Layout::Load(kTabs)->Instantiate(homeScrolling_->controlsAbove.Get());
    SetShown(*tabs_, "Ground", true);
    auto* place = tabs_->Add<Anchor>();
    place->target = Object::FindFirst<HeaderFooterPanel>()->Host().Child("Header");
    place->side = Pivot::Bottom;
    place->offset = {0, kPinned};
}

void RankingContainer::ShowPinnedTabs(bool shown) {
    if (!homeScrolling_) return;
    tabs_->SetShown(shown);
    if (shown) homeScrolling_->ReserveSpace();
}

// True for the week, sorted by count, with characters on the new home and stories on the old one.
// Callers pass the opposite to SkipSavingPosition.
bool RankingContainer::IsInitialList() const {
    const int first = HomeScreen::IsRenewed() ? RankingDao::SUMMARY_CHARA : RankingDao::SUMMARY_STORY;
    return selectRangeTab_ == RankingDao::RANGE_WEEK && selectSummaryTab_ == first && !isByAverage_;
}

void RankingContainer::SkipSavingPosition(bool isOtherList) const {
    if (auto* home = Object::FindFirst<HomeScrolling>()) home->SkipSavingPosition(isOtherList);
}

void RankingContainer::OnDisable() {
    ShowPinnedTabs(false);
    SkipSavingPosition(false);
}

void RankingContainer::OnDestroy() {
    // Pinned tabs aren't children of this object, so they don't go with it.
    if (homeScrolling_ && tabs_) tabs_->Destroy();
}

// On the new home screen, the weekly ranking of characters is selected whenever the reader opens the
// rankings.
void RankingContainer::OnEnable() {
    ShowPinnedTabs(true);
    if (HomeScreen::IsRenewed()) {
        selectRangeTab_ = RankingDao::RANGE_WEEK;
        selectSummaryTab_ = RankingDao::SUMMARY_CHARA;
        isStale_ = true;
        // The first opening only sets wasOpen_; the log entry comes from the second on.
        if (std::exchange(wasOpen_, true)) Start(ReportWeek());
    }
    // Rows that are still valid are kept, and no tap is logged.
    if (!isStale_) return SkipSavingPosition(!IsInitialList());
    SetRanking();
    SelectList(selectSummaryTab_);
}

// Logs a tap on the tab for the week. Waits first, so that this follows the log entry for the list.
Task<> RankingContainer::ReportWeek() {
    co_await Seconds{kRefillPause};
    LogTap("RankingWeek");
}

void RankingContainer::SetRanking() {
    isStale_ = false;
    for (auto& [type, summary] : rankedLists_) {
        summary.rows = RankingTabDao::Rankings().GetDtoList(selectRangeTab_, type);
        // The sort is stable, so entries that rank equal keep the order in which they came.
        std::ranges::stable_sort(summary.rows,
                                 isByAverage_ ? RankingDao::CompareAverage : RankingDao::CompareCount);
        summary.nextRow = 0;
        GridOf(summary).DestroyChildren();
    }
    // The others have nextRow at 0, which makes SelectList fill them when they are chosen.
    ShowMoreRows(rankedLists_.at(selectSummaryTab_));
    HighlightTabs();
}

void RankingContainer::ShowMoreRows(RankedList& summary) {
    // With 75 rows built and 90 in the ranking, this adds 15; with 250 it adds 25 and ends at 100
    // for good.
    const std::size_t end = std::min({summary.nextRow + kPage, summary.rows.size(), displayLimitCount});
    for (; summary.nextRow < end; ++summary.nextRow) AddRow(summary, summary.nextRow);
    // The grid comes first, as the outer table has to make room for its new rows.
    GridOf(summary).Get<Table>()->Reposition();
    Get<Table>()->Reposition();
}

void RankingContainer::SelectList(int type) {
    selectSummaryTab_ = type;
    for (const auto& [each, summary] : rankedLists_) GridOf(summary).SetShown(each == type);
    HighlightTabs();
    if (rankedLists_.at(type).nextRow == 0) ShowMoreRows(rankedLists_.at(type));
    Get<Table>()->Reposition();
    LogTap(rankedLists_.at(type).logName);
}

void RankingContainer::HighlightTabs() const {
    // Each change of tab passes here, so this is where the saving of the position is decided.
    SkipSavingPosition(!IsInitialList());
    const bool isWeek = selectRangeTab_ == RankingDao::RANGE_WEEK;
    for (const auto& [name, isChosen] : {std::pair("WeeklyTab", isWeek), {"MonthlyTab", !isWeek}}) {
        const Object& tab = *tabs_->Child(name);
        tab.Get<Sprite>()->SetPictureName(isChosen ? "button-middle" : "button-line-middle");
        tab.Get<Sprite>()->SetColor(isChosen ? AccentColor() : kWhite);
        tab.Child("Label")->Get<Label>()->SetColor(isChosen ? kWhite : AccentColor());
    }
    for (const auto& [type, summary] : rankedLists_) {
        const Object& tab = *tabs_->Child(fmt::format("{}Tab", summary.objectPrefix));
        const bool isChosen = type == selectSummaryTab_;
        tab.Child("Label")->Get<Label>()->SetColor(isChosen ? AccentColor() : CairnConfig::COLOR_GRAY);
        SetShown(tab, "Line", isChosen);
        tab.Child("Line")->Get<Widget>()->SetColor(AccentColor());
    }
}

void RankingContainer::SelectRange(int range) {
    // Tapping the chosen range again must not empty the grids.
    if (range == selectRangeTab_) return;
    selectRangeTab_ = range;
    RefillSoon(range == RankingDao::RANGE_WEEK ? "RankingWeek" : "RankingMonth");
}

void RankingContainer::OnChangePullDown() {
    isByAverage_ = Host().First<PullDown>()->SelectedText() == Message::RankingSortAverage;
    RefillSoon("");
}

// If the settings change again during the pause, only the last change is applied.
void RankingContainer::RefillSoon(std::string button) {
    // Stays set until SetRanking runs, so if the pause is cut off, OnEnable fills the lists.
    isStale_ = true;
    refillTask_.Stop();
    refillTask_ = Start(RefillTask(std::move(button)));
}

Task<> RankingContainer::RefillTask(std::string button) {
    HighlightTabs();
    // The old rows go at once; nextRow is reset only in SetRanking, after the pause.
    for (const auto& [type, summary] : rankedLists_) GridOf(summary).DestroyChildren();
    co_await Seconds{kRefillPause};
    SetRanking();
    if (!button.empty()) LogTap(button);
}

void RankingContainer::OnUpdate() {
    if (!wasDragged_ || !scrollView_ || scrollView_->Offset() < scrollView_->MaxOffset()) return;
    // More rows come on the 21st frame at the end, and wasDragged_ then asks for a new drag before
    // the next page.
    if (++dragvalueCount_ <= ScrollMoreReadDelay) return;
    wasDragged_ = false;
    const RankedList& summary = rankedLists_.at(selectSummaryTab_);
    if (summary.nextRow < std::min(summary.rows.size(), displayLimitCount)) Start(ReadMore());
}

Task<> RankingContainer::ReadMore() {
    CallOverlay overlay;  // hides the spinner even if the reader leaves the page
    overlay.Show();
    co_await Seconds{kMorePause};
    // Reads the selection after the pause, so the rows go to the list that is selected by then.
    ShowMoreRows(rankedLists_.at(selectSummaryTab_));
}

void RankingContainer::LogTap(std::string_view button) {
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_BUTTON_TAP, EventLogDao::CurrentScreenName(), "",
                                     std::string(button)));
}

static const auto type = ComponentType<RankingContainer>("RankingContainer");
