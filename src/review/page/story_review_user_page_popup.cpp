/*
 * Runs the popup with a reader's page, either the user's own or that of a comment's writer. A new
 * page or sort order is put into a copy of shown_ and passed to Load; StartTask adopts it as
 * shown_ once the request succeeds, so shown_ keeps describing the lists on screen. The sort menus
 * and tabs are then set from the popup's state, whether or not the request succeeded. Changing the
 * tab sends no request: it shows a table that has already been filled.
 */
#include "review/page/story_review_user_page_popup.h"

#include "interfaces/review.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/ui/controls/pull_down.h"
#include "review/page/reader_card.h"
#include "review/page/reader_lists.h"
#include "review/profile/profile_edit_popup.h"
#include "review/texts.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/pager.h"
#include "shell/widgets/tab_look.h"

namespace {

// The sort orders. The server identifies them by their index.
const std::vector<std::string> kSortTypes{
    Message::StoryReviewUserPagePulldownReviewNew, Message::StoryReviewUserPagePulldownReviewOld,
    Message::StoryReviewUserPagePulldownLikeLarge, Message::StoryReviewUserPagePulldownPrivate};
const std::vector<std::string> kLikeSortTypes{Message::StoryReviewUserPagePulldownLikeNew,
                                              Message::StoryReviewUserPagePulldownLikeOld};

// Layout units. The lists begin below the tabs or, if a list can be sorted, below its sort order.
constexpr float kPopupHeight = 740, kListEnd = 732, kListWidth = 456;
// The tabs begin higher on other readers' pages, which lack the private part of the profile.
constexpr float kOwnTabs = 304, kOthersTabs = 244, kTabHeight = 44, kSortHeight = 42;

}  // namespace

void Review::ShowWriterPage(int reviewId, std::function<void()> closed) {
    CommonPopupManager::ShowPopup<StoryReviewUserPagePopup>(CairnConfig::POPUP_STORY_REVIEW_USER_PAGE,
                                                            std::move(closed))
        ->ShowPopup(reviewId);
}

void Review::ShowOwnPage() {
    CommonPopupManager::ShowPopup<StoryReviewUserPagePopup>(CairnConfig::POPUP_STORY_REVIEW_USER_PAGE)
        ->ShowPopupProfile();
}

void StoryReviewUserPagePopup::ShowPopupProfile() {
    // Has to be set before ShowPopup, which builds the request from it. The comment ID is then 0,
    // as the page isn't reached through a comment.
    profileFlag_ = true;
    ShowPopup(0);
}

void StoryReviewUserPagePopup::ShowPopup(int reviewId) {
    storyReviewId_ = reviewId;
    // The pagers survive each refill of the lists, so they are connected here and not in
    // CreateContainer.
    for (const char* list : {"ReviewContainer", "LikeContainer"})
        Host()
            .Child("ScrollPanel")
            ->Child(list)
            ->Child("Z_Pager")
            ->Get<Pager>()
            ->chosen.Add(this, [this](int page) { OnTapPager(page); });
    Load(shown_);
}

void StoryReviewUserPagePopup::Load(ListState wanted) { StartOnce(StartTask(wanted)); }

// If loading fails, the page stays as it was. If it was the first call, the popup closes.
Task<> StoryReviewUserPagePopup::StartTask(ListState wanted) {
    // The reader's profile is requested for the first display and after editing. Paging and
    // sorting send 0 and get lists only. The wanted state is a by-value parameter, so it stays
    // valid while the coroutine waits.
    const bool needsReader = isFirstDisplay_ || isReturnEditPopup_;
    Json::Object fields{{"u_story_review_id", storyReviewId_},
                        {"tab_id", static_cast<int>(nowSelectTab_)},
                        {"sort_type", wanted.nowSortType},
                        {"like_sort_type", wanted.nowLikeSortType},
                        {"page", wanted.nowPage.at(nowSelectTab_)},
                        {"user_info_get_flag", needsReader ? 1 : 0},
                        {"first_display_flag", isFirstDisplay_ ? 1 : 0},
                        {"return_edit_popup_flag", isReturnEditPopup_ ? 1 : 0},
                        {"profile_flag", profileFlag_ ? 1 : 0}};
    const bool isLoaded = co_await page_.Using(std::move(fields));
    if (!isLoaded && isFirstDisplay_) co_return CommonPopupManager::Close(Host());
    if (isLoaded) {
        // Comes before SetPage, so a private profile isn't displayed before the popup closes. The
        // user's own page is exempt.
        if (!IsSelf() && page_.privateFlag == 1) co_return co_await TellOfPrivacy();
        shown_ = wanted;
        // Cleared only on success, so that after a failed reload the next request asks for the
        // edited profile again.
        isReturnEditPopup_ = false;
        SetPage();
        CreateContainer(std::exchange(isFirstDisplay_, false));
    }
    // Also runs after a failure, when the menu already shows the new choice. If the user picked
    // entry 2 while the list is sorted by entry 0, entry 0 is selected again.
    SetSortPulldownList();
    SetChangeTab();
}

Task<> StoryReviewUserPagePopup::TellOfPrivacy() {
    co_await CommonPopupManager::Tell(Message::StoryReviewUserPagePrivate);
    CommonPopupManager::Close(Host());
}

void StoryReviewUserPagePopup::SetPage() {
    SetText(Host(), "HeaderLabel", IsSelf() ? Message::StoryReviewUserPageProfile : page_.nickname);
    SetShown(Host(), "EditButton", IsSelf());
    Object& info = *Host().Child("UserInfo");
    info.SetShown(true);
    FillReaderCard(info, page_);
    // The offset is 0 on the user's own page with an introduction. On another reader's page
    // without one it is 304 - 182 = 122, so the tabs move up.
    Host().Child("Tab")->SetPosition(0, kOwnTabs - TabsTop());
    SetShown(Host(), "Tab/TabSelf", IsSelf());
    SetShown(Host(), "Tab/TabOthers", !IsSelf());
    SetTabText(*Tabs().Child("ReviewTab"),
               fmt::format("{} {}", Message::StoryReviewUserPageTabComment,
                           fmt::format(Message::StoryReviewUserPageReviewTab, page_.reviewCount)));
}

float StoryReviewUserPagePopup::TabsTop() const {
    // Distance from the top of the popup: 304 or 244 with an introduction, 242 or 182 without.
    // SetPage and SetChangeTab both use it, which keeps the tabs and the list below them aligned.
    return (IsSelf() ? kOwnTabs : kOthersTabs) - (page_.introduction.empty() ? kIntroductionHeight : 0);
}

Object& StoryReviewUserPagePopup::Tabs() const {
    return *Host().Child(IsSelf() ? "Tab/TabSelf" : "Tab/TabOthers");
}

void StoryReviewUserPagePopup::SetSortPulldownList() {
    auto& order = *Host().Child("Tab/SortPullDown")->Get<PullDown>();
    std::vector<std::string> types = kSortTypes;
    // The private order must stay last in kSortTypes. Removing it then leaves the other indexes
    // unchanged, and OnChangePullDown can search the full list on either kind of page.
    if (!IsSelf()) types.pop_back();  // others' private comments aren't listed
    order.SetItems(types);
    order.Select(types.at(static_cast<std::size_t>(shown_.nowSortType)));
    auto& likes = *Host().Child("Tab/LikeSortPullDown")->Get<PullDown>();
    likes.SetItems(kLikeSortTypes);
    likes.Select(kLikeSortTypes.at(static_cast<std::size_t>(shown_.nowLikeSortType)));
}

// At first, the reply has all lists, later only that of the current tab.
void StoryReviewUserPagePopup::CreateContainer(bool isFirst) {
    // This object is temporary. The rows keep a copy of the callback, which captures the popup and
    // not the lists.
    const ReaderLists lists{*Host().Child("ScrollPanel"), IsSelf(),
                            [this](int gstoryId) { OnTapStoryIcon(gstoryId); }};
    // After the first reply, only the current tab's table is rebuilt; the others keep their rows
    // and pages. Rebuilding them would use data that the reply doesn't contain.
    if (isFirst || nowSelectTab_ == REVIEW)
        lists.ShowReviews(page_.reviewList, shown_.nowPage[REVIEW], page_.reviewListMaxPage);
    if (isFirst) lists.ShowBestStories(page_);
    if (IsSelf() && (isFirst || nowSelectTab_ == LIKE))
        lists.ShowLiked(page_.likeList, shown_.nowPage[LIKE], page_.likeListMaxPage);
}

void StoryReviewUserPagePopup::ChangeTab(TAB tab) {
    // The tab must not change during a request: the reply holds the list of the tab that was sent,
    // and CreateContainer uses nowSelectTab_ to choose the table.
    if (IsBusy() || nowSelectTab_ == tab) return;
    nowSelectTab_ = tab;
    SetChangeTab();
}

void StoryReviewUserPagePopup::SetChangeTab() {
    SetTabActive(*Tabs().Child("ReviewTab"), nowSelectTab_ == REVIEW);
    SetTabActive(*Tabs().Child("BestStoryTab"), nowSelectTab_ == BEST_STORY);
    if (IsSelf()) SetTabActive(*Tabs().Child("LikeTab"), nowSelectTab_ == LIKE);
    SetShown(Host(), "Tab/SortPullDown", nowSelectTab_ == REVIEW);
    SetShown(Host(), "Tab/LikeSortPullDown", nowSelectTab_ == LIKE);

    const Object& list = *Host().Child("ScrollPanel");
    SetShown(list, "ReviewContainer", nowSelectTab_ == REVIEW);
    SetShown(list, "BestStoryContainer", nowSelectTab_ == BEST_STORY);
    SetShown(list, "LikeContainer", nowSelectTab_ == LIKE);
    // On the user's own page with an introduction, the comments start at 304 + 44 + 42 = 390. The
    // clip is then 732 - 390 = 342 high, and its centre is at (740 - 732 - 390) / 2 = -191,
    // measured from the popup's centre. Favourites have no sort menu, so they start 42 higher.
    const float start = TabsTop() + kTabHeight + (nowSelectTab_ == BEST_STORY ? 0 : kSortHeight);
    ScrollView& view = *list.Get<ScrollView>();
    view.ResetPosition();
    list.Get<Panel>()->SetClip({kListWidth, kListEnd - start}, {0, (kPopupHeight - kListEnd - start) / 2});
    view.ContentChanged();
    // Resets again now that the clip and content have changed, so the list starts at its new top.
    view.ResetPosition();
}

void StoryReviewUserPagePopup::OnTapPager(int page) {
    // Works on a copy, so a failed request leaves the page number as it was.
    ListState wanted = shown_;
    wanted.nowPage.at(nowSelectTab_) = page;
    Load(wanted);
}

void StoryReviewUserPagePopup::OnChangePullDown() {
    const std::string& chosen = Host().Child("Tab/SortPullDown")->Get<PullDown>()->SelectedText();
    ListState wanted = shown_;
    // The position in the list is what the server expects: the third entry gives 2. The page
    // returns to 1, because the old number belongs to the old order.
    wanted.nowSortType = static_cast<int>(std::ranges::find(kSortTypes, chosen) - kSortTypes.begin());
    wanted.nowPage[REVIEW] = 1;
    Load(wanted);
}

void StoryReviewUserPagePopup::OnChangeLikePullDown() {
    const std::string& chosen = Host().Child("Tab/LikeSortPullDown")->Get<PullDown>()->SelectedText();
    ListState wanted = shown_;
    wanted.nowLikeSortType =
        static_cast<int>(std::ranges::find(kLikeSortTypes, chosen) - kLikeSortTypes.begin());
    // Restarts the liked comments at page 1 and leaves the page of the written comments alone.
    wanted.nowPage[LIKE] = 1;
    Load(wanted);
}

void StoryReviewUserPagePopup::OnTapStoryIcon(int gstoryId) {
    StoryDetail::Show(gstoryId, EventLogConfig::ROUTE_STORY_REVIEW_USER_PAGE_POPUP);
}

void StoryReviewUserPagePopup::OnProfileEditButton(bool withIcons) {
    CommonPopupManager::ShowPopup<ProfileEditPopup>(CairnConfig::POPUP_PROFILE_EDIT,
                                                    [self = Ref<StoryReviewUserPagePopup>(this)] {
                                                        if (!self) return;
                                                        // Makes the next request fetch the profile again,
                                                        // while the lists keep their order and page. This
                                                        // happens whenever the editor closes, whether or not
                                                        // something was changed.
                                                        self->isReturnEditPopup_ = true;
                                                        self->Load(self->shown_);
                                                    })
        ->ShowPopup({page_.introduction, page_.privateFlag == 1, page_.mProfileImageId}, withIcons, {});
}

// Handlers that can be called by name. The pagers and story icons are connected in code instead.
static const auto type = ComponentType<StoryReviewUserPagePopup>("StoryReviewUserPagePopup")
                             .Method("OnTapEditButton", &StoryReviewUserPagePopup::OnTapEditButton)
                             .Method("OnTapIconButton", &StoryReviewUserPagePopup::OnTapIconButton)
                             .Method("OnTapReviewTab", &StoryReviewUserPagePopup::OnTapReviewTab)
                             .Method("OnTapBestStoryTab", &StoryReviewUserPagePopup::OnTapBestStoryTab)
                             .Method("OnTapLikeTab", &StoryReviewUserPagePopup::OnTapLikeTab)
                             .Method("OnChangePullDown", &StoryReviewUserPagePopup::OnChangePullDown)
                             .Method("OnChangeLikePullDown", &StoryReviewUserPagePopup::OnChangeLikePullDown);
