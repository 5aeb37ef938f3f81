#include "home/screen/tabs/home_pages.h"

#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "home/screen/tabs/free_tab_container.h"
#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "platform/ui/tween.h"
#include "shell/calls/event_log.h"

struct HomePages::Page {
    TAB tab;
    std::string_view name;
    std::string_view prefab;
    Vec2 loadPosition;  // in its container
};

namespace {
constexpr float kMarkerTime = 0.2f;  // seconds
}

const HomePages::Page* HomePages::Find(TAB tab) {
    static constexpr Page kPages[] = {
        {TAB::SEARCH, "Search", CairnConfig::PREFAB_HOME_SEARCH, {0, -135}},
        {TAB::FREE, "Free", CairnConfig::PREFAB_HOME_FREE, {0, 240}},
        {TAB::NEW, "New", CairnConfig::PREFAB_HOME_NEW, {0, 190}},
        {TAB::FEATURE, "Feature", CairnConfig::PREFAB_HOME_FEATURE, {0, 240}},
        {TAB::RANKING, "Ranking", CairnConfig::PREFAB_HOME_RANKING, {0, 240}},
    };
    const auto* found = std::ranges::find(kPages, tab, &Page::tab);
    return found == std::end(kPages) ? nullptr : found;
}

bool HomePages::IsBuilt(int tabId) const {
    const Page* page = Find(static_cast<TAB>(tabId));
    return page && Layout::Load(page->prefab);
}

void HomePages::OnSelectTab(int tabId) {
    if (IsBuilt(tabId)) Start(ChangeTab(static_cast<TAB>(tabId)));
}

Object* HomePages::Container(const Page& page) const {
    return slideContainer->Child(fmt::format("{}Container", page.name));
}

Task<> HomePages::ChangeTab(TAB nextTab) {
    if (isTabChanging || nextTab == nowSelectTab) co_return;
    isTabChanging = true;
    const Page& next = *Find(nextTab);
    Vec3 from = slideContainer->Position();
    if (const Page* now = Find(nowSelectTab)) Leave(*now);
    Enter(next);
    contentsPanel->SetDragEffect(DragEffect::None);
    contentsPanel->ResetPosition();
    contentsPanel->SetDragEffect(DragEffect::MomentumAndSpring);
    const Vec3 to(-Container(next)->Position().x, 0, 0);
    if (nowSelectTab == TAB::DEFAULT) from = to;  // the first page is simply there
    auto* slide = slideContainer->GetOrAdd<TweenPosition>();
    TweenPosition::Begin(*slideContainer, from, to, slide->time);
    co_await Seconds{slide->time.duration};
    nowSelectTab = nextTab;
    isTabChanging = false;
    SessionData::Set(SessionDataKey::HOME_SELECT_TAB, static_cast<int>(nextTab));
    SessionData::Set(SessionDataKey::TAPLOG_HOME_TAB_ID, static_cast<int>(nextTab));
    Get<HomeScrolling>()->ShowButtonGroupAndHideTopLink();
    const std::string button(EnumName(nextTab));
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_BUTTON_TAP, EventLogDao::Screen(), "", button));
}

void HomePages::Leave(const Page& page) {
    MarkTab(page, false);
    Container(page)->SetShown(false);
}

void HomePages::Enter(const Page& page) {
    Object* container = Container(page);
    container->SetShown(true);
    if (Object* made = container->Child(page.name)) {
        // Free stories change during the day.
        if (auto* free = made->Get<FreeTabContainer>()) free->RemakeHomeFreeLayout();
    } else {
        made = Layout::Load(page.prefab)->Instantiate(container);
        made->SetName(std::string(page.name));
        made->SetPosition(page.loadPosition.x, page.loadPosition.y);
    }
    MarkTab(page, true);
    if (Object* marker = tabs->Child("Bar")) {
        const Object* tab = tabs->Child(fmt::format("{}Tab", page.name));
        TweenPosition::Begin(*marker, tab->Position(), {.duration = kMarkerTime, .curve = Curve::EaseOut});
    }
}

// The layout says how a tab's label and its icon change their colours.
void HomePages::MarkTab(const Page& page, bool chosen) const {
    const Object* tab = tabs->Child(fmt::format("{}Tab", page.name));
    for (TweenColor* color : tab->All<TweenColor>(Scope::All)) {
        if (chosen)
            color->PlayForward();
        else
            color->PlayBack();
    }
}

void HomePages::ResetHomeTab() {
    for (const TAB tab : {TAB::FREE, TAB::NEW, TAB::FEATURE}) {
        for (Object* page : Container(*Find(tab))->Children()) page->DestroyNow();
    }
    const TAB shown = nowSelectTab;
    if (shown != TAB::FREE && shown != TAB::NEW && shown != TAB::FEATURE) return;  // made when next shown
    nowSelectTab = TAB::DEFAULT;
    OnSelectTab(static_cast<int>(shown));
}

static const auto type = ComponentType<HomePages>("HomePages")
                             .Field("contents", &HomePages::contentsPanel)
                             .Field("slide", &HomePages::slideContainer)
                             .Field("tabs", &HomePages::tabs)
                             .Method("OnSearchTab", &HomePages::OnSearchTab)
                             .Method("OnFreeTab", &HomePages::OnFreeTab)
                             .Method("OnNewTab", &HomePages::OnNewTab)
                             .Method("OnFeatureTab", &HomePages::OnFeatureTab)
                             .Method("OnRankingTab", &HomePages::OnRankingTab);
