/*
 * Switches between the home's pages by sliding the row of page containers until the chosen one is
 * in view. A tap goes through OnSelectTab to the ChangeTab task, which hides the old page, shows
 * or creates the new one, moves the row, and then records the tab and tells HomeScreen.
 * isTabChanging_ keeps two changes from overlapping, and nowSelectTab_ takes the new number only
 * after the slide. Rebuild deletes the pages made of blocks and opens the visible one again by the
 * same path.
 */
#include "home/screen/tabs/home_pages.h"

#include "core/storage/session_data.h"
#include "home/screen/home_screen.h"
#include "home/screen/tabs/home_strips.h"
#include "home/screen/tabs/home_tab_container.h"
#include "home/screen/tabs/new_tab_controller.h"
#include "home/screen/tabs/new_tab_title_filter.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/scene/scoped_flag.h"
#include "platform/ui/ui.h"
#include "shell/calls/event_log.h"
#include "shell/header/header_footer_panel.h"
#include "state/user/reader_state.h"

namespace {

constexpr float kMarkerTime = 0.2f;  // seconds

// Names of the pages that consist of blocks. They are built again after a purchase, which changes the blocks.
constexpr std::string_view kPagesWithBlocks[] = {"Free", "New", "Feature"};

// Remembers which home screen a tab number came from, since the number alone doesn't tell.
struct KeptTab {
    int tab = 0;
    bool isRenewed = false;
};
ReaderState<KeptTab> keptTab;

// Whether the app is opening the home screen again. The session may then already contain the tab to open
// there.
bool IsHomeNext() {
    return SessionData::Get<SceneName>(SessionDataKey::NEXT_SCENE_NAME) == SceneName::HomeScene;
}

}  // namespace

void HomePages::OnCreate() {
    for (const HomePage& page : Get<HomeScreen>()->Pages()) {
        // A page may have no tab object here; it can then still be opened by calling OnSelectTab
        // with its number.
        if (const Object* tab = tabs->Child(fmt::format("{}Tab", page.name)))
            tab->Get<Button>()->tap.Add([this, number = page.tab] { OnSelectTab(number); });
    }
}

const HomePage* HomePages::FindPage(int tab) const {
    const std::span<const HomePage> pages = Get<HomeScreen>()->Pages();
    const auto found = std::ranges::find(pages, tab, &HomePage::tab);
    return found == pages.end() ? nullptr : &*found;
}

void HomePages::OnSelectTab(int tabId) {
    // ChangeTab dereferences the result of FindPage, so numbers without a page must be stopped
    // here.
    if (HasPage(tabId)) Start(ChangeTab(tabId));
}

int HomePages::LastTab() const {
    const int tab = SessionData::Get<int>(SessionDataKey::HOME_SELECT_TAB);
    // If tab 3 was kept on the older screen and the new one is now in use, a stored 3 gives 0. A
    // stored number that differs from the kept one was set elsewhere and is returned as it is.
    const bool isOthers = keptTab->tab == tab && keptTab->isRenewed != HomeScreen::IsRenewed();
    return isOthers ? 0 : tab;
}

Object* HomePages::PageContainer(const HomePage& page) const {
    return slideContainer->Child(fmt::format("{}Container", page.name));
}

Task<> HomePages::ChangeTab(int nextTab) {
    // A tap during a running change is dropped, not queued.
    if (isTabChanging_ || nextTab == nowSelectTab_) co_return;
    // The new home screen first waits until the list has stopped. Until then, another tab can be chosen.
    lastTappedTab_ = nextTab;
    while (HomeScreen::IsRenewed() && contentsPanel->IsMoving()) co_await NextFrame{};
    // Several calls may have waited together. If Free and then New are tapped while the list
    // moves, lastTappedTab_ is New, so the call for Free ends here. If New is tapped twice, the
    // first call sets isTabChanging_ and the second ends.
    if (isTabChanging_ || lastTappedTab_ != nextTab) co_return;
    ScopedFlag changing(isTabChanging_);
    const HomePage& next = *FindPage(nextTab);
    Vec3 from = slideContainer->Position();
    if (const HomePage* now = FindPage(nowSelectTab_)) HidePage(*now);
    ShowPage(next);
    // The row moves opposite to the page's place in it: a page at x = 1080 is in view when the row
    // is at -1080.
    const Vec3 to(-PageContainer(next)->Position().x, 0, 0);
    // Rebuild also sets nowSelectTab_ to 0, so a rebuilt page appears without a slide too.
    if (nowSelectTab_ == 0) from = to;  // the first page appears without animation
    auto* slide = slideContainer->GetOrAdd<TweenPosition>();
    TweenPosition::Begin(*slideContainer, from, to, slide->timing);
    co_await Seconds{slide->timing.duration};
    nowSelectTab_ = nextTab;
    // Cleared before OnTabChanged is called, so that a tab chosen from there isn't dropped.
    changing.Clear();
    keptTab = {nextTab, HomeScreen::IsRenewed()};
    if (!IsHomeNext()) SessionData::Set(SessionDataKey::HOME_SELECT_TAB, nextTab);
    SessionData::Set(SessionDataKey::TAPLOG_HOME_TAB_ID, nextTab);
    Get<HomeScreen>()->OnTabChanged(nextTab);
    const std::string button(Get<HomeScreen>()->TabName(nextTab));
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_BUTTON_TAP, EventLogDao::CurrentScreenName(), "",
                                     button));
}

void HomePages::HidePage(const HomePage& page) {
    HighlightTab(page, false);
    PageContainer(page)->SetShown(false);
    contentsPanel->SetEnabled(true);  // the page may have disabled scrolling
}

void HomePages::ShowPage(const HomePage& page) {
    Object* container = PageContainer(page);
    container->SetShown(true);
    if (Object* made = container->Child(page.name)) {
        if (auto* blocks = made->Get<HomeTabContainer>()) blocks->OnShownAgain();
    } else {
        made = Layout::Load(page.prefab)->Instantiate(container);
        // The next ShowPage finds the page by this name; without it, each visit would create
        // another copy.
        made->SetName(std::string(page.name));
        if (auto* stories = made->Get<NewTabController>())
            titleFilter->Get<NewTabTitleFilterController>()->ApplyTo(*stories);
    }
    HighlightTab(page, true);
    UpdateHeaderAndFooter(page);
    Get<HomeStrips>()->Show(page.bannerType);
    tabs->SetShown(page.hasTabs);
    titleFilter->SetShown(page.name == "New" && NewTabController::HasStories());
    Get<HomeScrolling>()->BeginPage(page.tab, page.hasIcons);
}

void HomePages::UpdateHeaderAndFooter(const HomePage& page) const {
    auto* bars = Object::FindFirst<HeaderFooterPanel>();
    if (!bars) return;
    bars->SetSceneName(std::string(page.title));
    bars->SetSelectedFooterButton(page.footerButton, page.name == "Feature");
}

// The tab's layout defines the colours for both states.
void HomePages::HighlightTab(const HomePage& page, bool chosen) const {
    const Object* tab = tabs->Child(fmt::format("{}Tab", page.name));
    // Comes before the null check so that the marker is also hidden for a page without a tab.
    if (chosen) MoveMarker(tab);
    if (!tab) return;
    for (TweenColor* color : tab->All<TweenColor>(SearchScope::All)) {
        if (chosen)
            color->PlayForward();
        else
            color->PlayBackward();
    }
}

// `tab` is null if the page has none; the marker is then hidden.
void HomePages::MoveMarker(const Object* tab) const {
    Object& marker = *tabs->Child("Bar");
    const bool wasShown = marker.IsShown();
    marker.SetShown(tab != nullptr);
    if (!tab) return;
    // A marker that was hidden begins at the tab itself, so it doesn't slide in from the place
    // where it was last seen.
    TweenPosition::Begin(marker, wasShown ? marker.Position() : tab->Position(), tab->Position(),
                         {.duration = kMarkerTime, .curve = Curve::EaseOut});
}

void HomePages::ResetHomeTab() { Start(Rebuild()); }

Task<> HomePages::Rebuild() {
    while (isTabChanging_) co_await NextFrame{};
    // Read after the wait, because nowSelectTab_ still has the old page's number while a change is
    // running.
    const HomePage* shown = FindPage(nowSelectTab_);
    Get<HomeStrips>()->Reset();
    for (const std::string_view name : kPagesWithBlocks) {
        slideContainer->Child(fmt::format("{}Container", name))->DestroyChildren();
    }
    // The deleted pages are created again when they are shown. Only the visible page is built now.
    if (!shown || std::ranges::count(kPagesWithBlocks, shown->name) == 0) co_return;
    HidePage(*shown);
    Get<HomeScrolling>()->SavePosition();
    // Without this, ChangeTab would take the page for the one already open and return at once.
    nowSelectTab_ = 0;
    OnSelectTab(shown->tab);
}

static const auto type = ComponentType<HomePages>("HomePages")
                             .Field("contents", &HomePages::contentsPanel)
                             .Field("slide", &HomePages::slideContainer)
                             .Field("tabs", &HomePages::tabs)
                             .Field("filter", &HomePages::titleFilter);
