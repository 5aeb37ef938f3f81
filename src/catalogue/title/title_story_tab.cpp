/*
 * Shows a title's stories as rows that the reader can filter, reverse and search. A change of
 * filter rebuilds the list in a task, while sorting and searching keep the rows and only rename,
 * show or hide them. Rows are found by name, and the name depends on the story's index and the
 * current order, so names and isSortAscending_ must change together.
 */
#include "catalogue/title/title_story_tab.h"

#include "catalogue/texts.h"
#include "catalogue/title/title_scene_controller.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/lists/cell_glide.h"
#include "platform/ui/lists/flow.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/sort_button.h"

namespace {

constexpr int kLastKey = 999;
constexpr TweenTiming kFade{.duration = 0.2f}, kGlide{.duration = 0.25f, .curve = Curve::EaseOut};
constexpr float kFarBelow = 854;  // units; hidden rows slide in from this far below when they are shown again

// The order must match the enumerators of TAB, because ShowFilter compares the index with
// nowSelectTab_.
constexpr std::pair<const char*, const char*> kFilters[] = {{"All", Message::AllStoryButton},
                                                            {"NotPurchase", Message::NotPurchaseStoryButton},
                                                            {"Purchase", Message::PurchaseStoryButton}};

}  // namespace

// Three digits make the order of the names as text the same as by number. Index 4 is "004" in
// ascending order and "995" in descending order.
std::string TitleStoryTab::RowName(int index) const {
    return fmt::format("{:03}", isSortAscending_ ? index : kLastKey - index);
}

std::string TitleStoryTab::OrderStorageKey() const {
    return fmt::format(PrefsDataKey::TITLE_SORT_FLAG, TitleSceneController::TitleId(), kind_.tab);
}

void TitleStoryTab::OnCreate() {
    const std::string order = Tacet::TcPermanentData::GetData(OrderStorageKey());
    // Any stored value other than NewStorySortLabel means ascending.
    isSortAscending_ = order != Message::NewStorySortLabel;
    SortButton::ShowOrder(*Host().Child("Filter/SortButton"), isSortAscending_);
    for (const auto& [name, label] : kFilters)
        Host().Child("Filter/Tabs")->Child(name)->Get<LabelButton>()->SetText(label);
    Host().Child("Filter/Tabs")->Get<Flow>()->Reposition();
    ShowFilter();
    SetText(Host(), "ExistStoryLabel", Message::NotExistStory);
}

void TitleStoryTab::Filter(TAB tab) {
    nowSelectTab_ = tab;
    ShowFilter();
    ShowGstory();
}

void TitleStoryTab::ShowFilter() const {
    for (std::size_t i = 0; i < std::size(kFilters); ++i) {
        const Object& button = *Host().Child("Filter/Tabs")->Child(kFilters[i].first);
        button.Get<LabelButton>()->SetChosen(i == static_cast<std::size_t>(nowSelectTab_));
    }
}

void TitleStoryTab::OnSortButton() {
    isSortAscending_ = !isSortAscending_;
    Tacet::TcPermanentData::SetData(OrderStorageKey(), SortButton::LabelText(isSortAscending_));
    SortButton::ShowOrder(*Host().Child("Filter/SortButton"), isSortAscending_);
    // Turns each name into its counterpart, "004" into "995" and back, so that Row() still finds
    // the rows after the flag has changed.
    for (Object* row : List().Children())
        row->SetName(fmt::format("{:03}", kLastKey - Json::To<int>(Json::Value(row->Name()))));
    Reposition(true);
}

void TitleStoryTab::ShowPrices() {
    if (List().ChildCount() > 0) ShowGstory();  // a tab that wasn't opened yet fills its list later
}

void TitleStoryTab::ShowGstory() {
    // Stops a rebuild that is still fading out, so that quick taps on the filters don't fill the
    // list twice.
    showGstoryTask_.Stop();
    showGstoryTask_ = CommonSceneManager::StartOnScene(ShowGstoryTask());
}

Task<> TitleStoryTab::ShowGstoryTask() {
    if (List().ChildCount() > 0) {
        TweenAlpha::Begin(List(), 0, kFade);
        co_await Seconds{kFade.duration};
        List().DestroyChildren();
    }
    gstoryDtoList_ = Stories();
    CreateStories();
    Search(false);
    TweenAlpha::Begin(List(), 0, 1, kFade);
}

void TitleStoryTab::CreateStories() {
    int series = 0;
    for (std::size_t i = 0; i < gstoryDtoList_.size(); ++i) {
        const MGstoryDto& story = *gstoryDtoList_[i];
        if (story.number == 1) ++series;  // counts the series even if the filter hides its first story
        const bool isBought = User().isGstoryPurchase(story.gstoryId);
        // The index passed on is the place in the unfiltered list, so row names have gaps where
        // the filter leaves stories out. For NOT_PURCHASE the comparison is with false, which
        // keeps stories that aren't bought.
        if (nowSelectTab_ == TAB::ALL || isBought == (nowSelectTab_ == TAB::PURCHASE))
            CreateStory(static_cast<int>(i), kind_.showsSeriesNumbers && story.number == 1 ? series : 0);
    }
}

void TitleStoryTab::Search(bool isGliding) {
    bool hasAny = false;
    for (std::size_t i = 0; i < gstoryDtoList_.size(); ++i) {
        Object* row = Row(static_cast<int>(i));
        if (!row) continue;
        const bool isWanted = MatchesSearch(*gstoryDtoList_[i]);
        // Must come before SetShown, as it applies only to rows that were hidden until now.
        if (isWanted && !row->IsShown()) row->SetPosition(row->Position().x, -kFarBelow);
        row->SetShown(isWanted);
        hasAny = hasAny || isWanted;
    }
    SetShown(Host(), "ExistStoryLabel", !hasAny);
    Reposition(isGliding);
}

void TitleStoryTab::Reposition(bool isGliding) {
    auto* rows = List().Get<Table>();
    // Made before the rows are arranged, while they still have their old positions.
    const CellGlide glide(*rows);
    rows->Reposition();
    Get<Table>()->Reposition();
    ScrollView& page = *TitleSceneController::Singleton()->scrollView;
    // Both story tabs share this scroll view, so only the visible one may move it. If a search
    // shortens the page from 1500 to 600 units of scrolling, an offset of 1500 glides to 600.
    if (IsEnabledAndShown() && page.Offset() > page.MaxOffset()) page.GlideTo(page.MaxOffset());
    if (isGliding) glide.Begin(kGlide);
}
