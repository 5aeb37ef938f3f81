/*
 * Keeps the history of opened pages and animates each change. GotoPage(), ResetToPage() and
 * BackPage() only work out the history that they want and pass it to OpenLastPage(), which stores
 * it and starts ExecuteTransition() with the old one. The transition compares the last entries of
 * both histories to choose between closing a picture, opening one and fading to another page.
 * Init() has to run before the first page opens, as it hides all pages and masks.
 */
#include "seekstory/screens/find_friend_page_manager.h"

#include "platform/scene/component_types.h"
#include "seekstory/screens/find_friend_root.h"
#include "shell/widgets/fill.h"

namespace Pirou::SeekStory {

namespace {

// Durations in seconds.
constexpr float kPopup = 0.3f, kDim = 0.25f;
constexpr float kFade = 0.2f, kPause = 0.1f;

constexpr float kDimmed = 0.75f;
constexpr Vec3 kSmall{0.01f, 0.01f, 1}, kWhole{1};

}  // namespace

void FindFriendPageManager::Init() {
    for (auto* page : Host().All<FindFriendPageBase>(SearchScope::All)) page->Host().SetShown(false);
    for (const char* mask : {"Pages/PopupMask", "Pages/TransitionMask", "BlockTapMask"})
        SetShown(Host(), mask, false);
}

FindFriendPageBase& FindFriendPageManager::PageOf(const PageHistory& entry) const {
    // The result of the search isn't checked, so each type that is opened needs a page with that
    // Type() below this object.
    const auto pages = Host().All<FindFriendPageBase>(SearchScope::All);
    return **std::ranges::find(pages, entry.pageType, &FindFriendPageBase::Type);
}

void FindFriendPageManager::GotoPage(PageType page, int id) {
    // Works on a copy, because OpenLastPage() may refuse the change, and the history must then
    // stay as it is.
    History history = historyStack_;
    // A picture doesn't stay in the history when something opens from it. With Home, Post 5 and
    // the picture of post 5 open, going to Profile 3 leaves Home, Post 5, Profile 3, so the back
    // button leads to the post.
    if (!history.empty() && history.back().pageType == PageType::PostImageDetail) history.pop_back();
    const PageHistory next{page, id};
    if (history.empty() || history.back() != next) history.push_back(next);
    OpenLastPage(std::move(history));
}

void FindFriendPageManager::ResetToPage(PageType page, int id) { OpenLastPage({{page, id}}); }

void FindFriendPageManager::BackPage() {
    // The first entry is never removed, so the history isn't empty once a page has opened.
    if (historyStack_.size() > 1) OpenLastPage({historyStack_.begin(), historyStack_.end() - 1});
}

void FindFriendPageManager::OpenLastPage(History history) {
    // Refusing here, before the swap, keeps `historyStack_` in step with what is on the screen.
    if (transition_.IsRunning() || history == historyStack_) return;
    // After the swap `history` holds the old entries, which the transition needs to know what to
    // close.
    std::swap(historyStack_, history);
    SetShown(Host(), "Header/BackButton", historyStack_.size() > 1);
    transition_ = Start(ExecuteTransition(std::move(history)));
}

Task<> FindFriendPageManager::ExecuteTransition(History before) {
    const PageHistory next = historyStack_.back();
    SetShown(Host(), "BlockTapMask", true);
    // The picture lies on top of its page, so it closes first. Its entry is then dropped, and
    // `before` ends with the page beneath.
    if (!before.empty() && before.back().pageType == PageType::PostImageDetail) {
        co_await ClosePopup(before.back());
        before.pop_back();
    }
    // Empty when the first page opens. After a picture closes onto its own page, `previous` equals
    // `next` and nothing fades.
    const auto previous = before.empty() ? std::nullopt : std::optional(before.back());
    if (next.pageType == PageType::PostImageDetail)
        co_await OpenPopup(next);
    else if (previous != next)
        co_await FadeToPage(previous, next);
    SetShown(Host(), "BlockTapMask", false);
}

Task<> FindFriendPageManager::OpenPopup(PageHistory next) {
    Object& mask = *Host().Child("Pages/PopupMask");
    FindFriendPageBase& page = PageOf(next);
    mask.SetShown(true);
    page.Host().SetShown(true);
    // The page beneath isn't left, so its entries are still there when the picture closes.
    page.OnEnterPage(next.id);
    TweenAlpha::Begin(mask, 0, kDimmed, {.duration = kDim});
    TweenAlpha::Begin(page.Host(), 0, 1, {.duration = kPopup, .curve = Curve::EaseOut});
    TweenScale::Begin(page.Host(), kSmall, kWhole, {.duration = kPopup, .curve = Curve::EaseOut});
    // Waits for the longer animation: the mask is done after 0.25 seconds, the page after 0.3.
    co_await Seconds{kPopup};
}

Task<> FindFriendPageManager::ClosePopup(PageHistory previous) {
    Object& mask = *Host().Child("Pages/PopupMask");
    FindFriendPageBase& page = PageOf(previous);
    TweenAlpha::Begin(mask, 0, {.duration = kDim});
    TweenAlpha::Begin(page.Host(), 0, {.duration = kPopup, .curve = Curve::EaseOut});
    TweenScale::Begin(page.Host(), kSmall, {.duration = kPopup, .curve = Curve::EaseOut});
    co_await Seconds{kPopup};
    // The page is emptied only now, so that its content stays visible while it shrinks.
    page.OnExitPage();
    page.Host().SetShown(false);
    mask.SetShown(false);
}

Task<> FindFriendPageManager::FadeToPage(std::optional<PageHistory> previous, PageHistory next) {
    Object& mask = *Host().Child("Pages/TransitionMask");
    // A change takes about 0.5 seconds: 0.2 to cover the old page, a pause of 0.1, and 0.2 to
    // uncover the new one. The first page has nothing to cover and appears after the pause.
    if (previous) {
        mask.SetShown(true);
        TweenAlpha::Begin(mask, 0, 1, {.duration = kFade});
        co_await Seconds{kFade};
        // Has to come before OnEnterPage() below. Going from Timeline 3 to Timeline 7 uses the
        // same page object twice, and the entries of both people would otherwise mix.
        PageOf(*previous).OnExitPage();
        PageOf(*previous).Host().SetShown(false);
    }
    co_await Seconds{kPause};
    PageOf(next).Host().SetShown(true);
    PageOf(next).OnEnterPage(next.id);
    if (!previous) co_return;
    TweenAlpha::Begin(mask, 0, {.duration = kFade});
    co_await Seconds{kFade};
    mask.SetShown(false);
}

void FindFriendPageManager::SetHeaderTitle(const std::string& title) {
    SetText(Host(), "Header/Title", title);
}

void FindFriendPageManager::OnClickMypageButton() {
    // An id of 0 or less opens nothing.
    const int own = FindFriendRoot::Of(*this).Repository().BaseTimeline().m_story_sns_timeline_id;
    if (own > 0) ResetToPage(PageType::Timeline, own);
}

void FindFriendPageManager::OnClickMyFriendButton() {
    const int own = FindFriendRoot::Of(*this).Repository().BaseTimeline().m_story_sns_timeline_id;
    if (own > 0) ResetToPage(PageType::Friends, own);
}

static const auto type = ComponentType<FindFriendPageManager>("SeekStory.FindFriendPageManager")
                             .Method("BackPage", &FindFriendPageManager::BackPage)
                             .Method("OnClickHomeButton", &FindFriendPageManager::OnClickHomeButton)
                             .Method("OnClickMypageButton", &FindFriendPageManager::OnClickMypageButton)
                             .Method("OnClickMyFriendButton", &FindFriendPageManager::OnClickMyFriendButton);

}  // namespace Pirou::SeekStory
