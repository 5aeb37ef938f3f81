/*
 * Lists a coupon's stories page by page. ShowGstory keeps a copy of the details with the chosen
 * tab and title, and Fill builds the list from these, so a change of order needs neither the popup
 * nor the server. Fill and ReadMore both lead to ShowMore, which continues at storyListIdx_.
 * Closing a story fires storyClosed, on which the popup loads the coupon again.
 */
#include "coupons/detail/coupon_story_container.h"

#include "coupons/texts.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/event_log_config.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "shell/widgets/sort_button.h"

namespace {

constexpr std::size_t kPage = 30;
constexpr float kMorePause = 0.5f;  // seconds for which the loading overlay is shown
constexpr float kFadeIn = 0.3f;     // seconds

}  // namespace

void CouponStoryContainer::ShowGstory(const CouponDetail& detail, int genre, int title) {
    detail_ = detail;
    selectTab_ = genre;
    selectTitle_ = title;
    Fill();
}

void CouponStoryContainer::OnSortButton() {
    isSortAscending_ = !isSortAscending_;
    Fill();
}

void CouponStoryContainer::Fill() {
    const auto list = detail_.GetDtoList(selectTab_, selectTitle_, isSortAscending_);
    storyList_ = list.stories;
    // Goes with emptying the grid below: the index counts the stories that have a row.
    storyListIdx_ = 0;
    Object& grid = *Host().Child("StoryGrid");
    grid.DestroyChildren();
    SetShown(Host(), "SelectBox", !storyList_.empty());
    SortButton::ShowOrder(*Host().Child("SelectBox"), isSortAscending_);
    SetShown(Host(), "NotStoryComment", storyList_.empty());
    // With no rows, the flag decides whether the reader is told that they own the stories or that
    // there are none.
    SetText(Host(), "NotStoryComment/Label",
            list.purchasedFlag ? Message::AllPurchasedLabel : Message::NoStoryLabel);
    ShowMore();
    TweenAlpha::Begin(grid, 0, 1, {.duration = kFadeIn});
}

void CouponStoryContainer::ShowMore() {
    // With 70 stories, successive calls stop at 30, 60 and 70.
    const std::size_t end = std::min(storyListIdx_ + kPage, storyList_.size());
    while (storyListIdx_ < end) AddStory(storyList_[storyListIdx_++]);
    // Works from the inside out: each table needs the size of what it contains, so the page comes
    // last.
    Host().Child("StoryGrid")->Get<Grid>()->Reposition();
    Get<Table>()->Reposition();
    if (auto* page = Host().Parent()->Get<Table>()) page->Reposition();
}

void CouponStoryContainer::AddStory(const CouponDetailDto& story) {
    Object& row = *Host().Child("StoryBase")->Get<Template>()->Make(Host().Child("StoryGrid"));
    SetText(row, "Name", story.name);
    const auto title = MasterDao::MTitleDao()->GetDto(story.titleId);
    ShowJacket(*row.Child("Jacket"), story.ImgUrl(), title ? title->ImgUrl() : "",
               title ? title->bgColor1 : Color());
    row.Get<Button>()->tap.Add([this, id = story.gstoryId] { OnTapStory(id); });
}

void CouponStoryContainer::OnTapStory(int gstoryId) {
    StoryDetail::Show(gstoryId, EventLogConfig::ROUTE_COUPON_DETAIL_POPUP,
                      [container = Ref<CouponStoryContainer>(this)] {
                          // The container may be gone by the time the story closes, so the Ref is
                          // tested first.
                          if (container) container->storyClosed.Fire();
                      });
}

void CouponStoryContainer::ReadMore() {
    if (storyListIdx_ < storyList_.size()) Start(ReadMoreTask());
}

Task<> CouponStoryContainer::ReadMoreTask() {
    CallOverlay overlay;
    overlay.Show();
    co_await Seconds{kMorePause};
    // Reads the list and the index only now, so if Fill ran during the pause, the next page of the
    // new list is added.
    ShowMore();
}

static const auto type = ComponentType<CouponStoryContainer>("CouponStoryContainer")
                             .Method("OnSortButton", &CouponStoryContainer::OnSortButton);
