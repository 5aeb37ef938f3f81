/*
 * Loads the stories that the ticket covers, then lists those of the chosen character in batches.
 * ShowStoryPopupTask runs first and in a fixed order: stories, ticket check, filter, list.
 * SetStoryList rebuilds storyList_ and the grid whenever the filter changes, and AddNextStories
 * moves storyListIdx_ forward through that list. Scrolling down starts ReadMore, which adds the
 * next batch after a short wait.
 */
#include "tickets/popups/unlimited_ticket_popup.h"

#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/story/story_row.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/event_log_config.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "shell/widgets/main_scroll_observer.h"
#include "tickets/tickets.h"

namespace {

constexpr char kAll[] = "全て";
constexpr float kBeforeMore = 0.5f;  // seconds for which the loading overlay is shown

// Adds a number if the name is already in the list, because the filter identifies entries by their text.
std::string LabelFor(const std::string& name, const std::vector<std::string>& labels) {
    std::string label = name;
    // A third "Ren" tries "Ren (2)", which the second one has, and becomes "Ren (3)".
    for (int number = 2; std::ranges::count(labels, label) > 0; ++number)
        label = fmt::format("{} ({})", name, number);
    return label;
}

}  // namespace

void UnlimitedTicketPopup::ShowUnlimitedTicketPopup(int titleId) { Start(ShowStoryPopupTask(titleId)); }

Task<> UnlimitedTicketPopup::ShowStoryPopupTask(int titleId) {
    // Comes before ShowTicket, which needs the ticket state that this server call updates.
    stories_ = co_await Tickets::LoadCoveredStories(titleId);
    const bool isRunning = co_await ShowTicket();
    if (!isRunning) co_return;
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    SetText(Sheet(), "TitleLabel", title ? title->name : "");
    SetPopupList(titleId);
    Sheet().Child("ScrollPanel")->GetOrAdd<MainScrollObserver>()->OnScrollDown.Add(this, [this] {
        // Scrolling can report again during the wait, so a running task blocks a second one. At
        // the end of the list nothing starts.
        if (storyListIdx_ < storyList_.size() && !readMoreTask_.IsRunning())
            readMoreTask_ = Start(ReadMore());
    });
    SetStoryList();
}

// Fills the filter: an entry for all stories, and one for each character in the stories that the ticket
// covers.
void UnlimitedTicketPopup::SetPopupList(int titleId) {
    const auto isCovered = [this](int chara) {
        return std::ranges::any_of(stories_, [chara](const UnlimitedTikectStoryDto& story) {
            return std::ranges::count(story.charaIdList, chara) > 0;
        });
    };
    std::vector<std::string> labels{kAll};
    for (const auto& chara : MasterDao::MCharaDao()->GetDtoListTitle(titleId)) {
        if (!isCovered(chara->charaId)) continue;
        labels.push_back(LabelFor(chara->name, labels));
        // Pushed together with the label, so the id for entry n is at n - 1; a skipped character
        // must be missing from both lists.
        charaIdFilterList_.push_back(chara->charaId);
    }
    CharacterFilter().SetItems(labels);
    CharacterFilter().Select(kAll);
    CharacterFilter().changed.Add(this, [this] { SetStoryList(); });
}

void UnlimitedTicketPopup::SetStoryList() {
    // A ReadMore that is still waiting would otherwise add a batch to the new list.
    readMoreTask_.Stop();
    const auto& items = CharacterFilter().Items();
    // Entry 0 is "all". Choosing the second character gives 2, whose id is charaIdFilterList_[1].
    const auto chosen =
        static_cast<std::size_t>(std::ranges::find(items, CharacterFilter().SelectedText()) - items.begin());
    storyList_.clear();
    for (const UnlimitedTikectStoryDto& story : stories_)
        if (chosen == 0 || std::ranges::count(story.charaIdList, charaIdFilterList_[chosen - 1]) > 0)
            storyList_.push_back(story.gstoryId);
    Sheet().Child("ScrollPanel/Grid")->DestroyChildren();
    storyListIdx_ = 0;
    AddNextStories();
    Sheet().Child("ScrollPanel")->Get<ScrollView>()->ResetPosition();
}

void UnlimitedTicketPopup::AddNextStories() {
    Object& grid = *Sheet().Child("ScrollPanel/Grid");
    // With 60 stories, three calls end at 27, 54 and 60.
    const std::size_t end = std::min(storyListIdx_ + storyListDisplayCount, storyList_.size());
    for (; storyListIdx_ < end; ++storyListIdx_) {
        const int id = storyList_[storyListIdx_];
        const ListedStory story(id);
        // The index still advances, so a batch can show fewer than 27 cells.
        if (!story) continue;
        Object& cell = *Sheet().Child("StoryBase")->Get<Template>()->Make(&grid);
        // Padded, so that the names sort as text in list order: 002 before 010.
        cell.SetName(fmt::format("{:03}", storyListIdx_));
        SetShown(cell, "NewBand", story.story->newStoryFlag);
        ShowNamedJacket(cell, story.story->ImgUrl(), story.story->name, *story.title);
        cell.Get<Button>()->tap.Add(
            this, [id] { StoryDetail::Show(id, EventLogConfig::ROUTE_UNLIMITED_TICKET_POPUP); });
    }
    grid.Get<Grid>()->Reposition();
}

Task<> UnlimitedTicketPopup::ReadMore() {
    CallOverlay overlay;
    overlay.Show();
    co_await Seconds{kBeforeMore};
    AddNextStories();
}

static const auto type = ComponentType<UnlimitedTicketPopup>("UnlimitedTicketPopup");
