#include "search/screen/ui_controller.h"

#include "core/storage/session_data.h"
#include "interfaces/home.h"
#include "interfaces/search.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scenes.h"
#include "platform/ui/anchors.h"
#include "search/screen/search_form_ui.h"
#include "shell/calls/event_log.h"
#include "shell/header/header_footer_panel.h"
#include "shell/names/scene_name.h"
#include "shell/widgets/tab_look.h"
#include "state/master/master_dao.h"

namespace SearchTop {
namespace {

constexpr float kHalfTab = 76;  // units; half a tab's width, to centre the other tabs if one is hidden

constexpr float kGap = 8;  // units below the tabs

}  // namespace

bool UIController::IsInRenewedHome() { return Scenes::Active() == EnumName(SceneName::MainScene); }

void UIController::OnCreate() {
    homeList_ = Host().Parent() ? Host().Parent()->Nearest<ScrollView>() : nullptr;
    for (const auto& panel : {titles, search, comment}) PlaceList(panel->First<ScrollView>()->Host());
    if (MasterDao::FunctionDao()->isEnableReview()) return;
    SetShown(*tabs, "Tab_Comment", false);
    tabs->SetPosition(kHalfTab, tabs->Position().y);
}

// Makes the list reach from the tabs to the footer, on screens of any height.
void UIController::PlaceList(Object& list) const {
    auto& edges = *list.GetOrAdd<EdgeAnchors>();
    edges.top = EdgeAnchor{tabs->Parent(), 0, -kGap};
    if (homeList_)
        Home::FitListToPage(list);
    else if (const auto* bars = Object::FindFirst<HeaderFooterPanel>())
        edges.bottom = EdgeAnchor{bars->GetFooter(), 1, 0};
    edges.Apply();
}

// On the new home screen, always opens the search by words. On the older one, opens the titles, or the
// reviews if they were open last. The search's own screen opens the tab in SEARCHTOP_TAB.
void UIController::OnEnable() {
    if (homeList_) homeList_->SetEnabled(false);  // the lists in the tabs scroll instead
    const auto shown = SessionData::Get<int>(SessionDataKey::SEARCHTOP_TAB);
    const bool staysOpen =
        std::exchange(wasOpen_, true) && (IsInRenewedHome() == (shown == DefaultTab::search));
    if (!staysOpen) OpenTab(FirstTab());
}

// The home's list is disabled, so it doesn't adapt to the window's size by itself.
void UIController::OnUpdate() {
    if (!homeList_) return;
    const float height = homeList_->Get<Panel>()->ClipSize().y;
    if (std::exchange(lastListHeight_, height) != height) homeList_->ResetPosition();
}

int UIController::FirstTab() const {
    if (!homeList_) return SessionData::Get<int>(SessionDataKey::SEARCHTOP_TAB);
    return IsInRenewedHome() ? DefaultTab::search : DefaultTab::title;
}

void UIController::OpenTab(int tab) {
    if (tab == DefaultTab::title) return Tab_SwithToTitle();
    if (tab == DefaultTab::search) return Tab_SwithToSearch();
    Tab_SwithToComment();
}

void UIController::ShowPanel(int tab) {
    SessionData::Set(SessionDataKey::SEARCHTOP_TAB, tab);
    const auto show = [&](int which, const char* name, const Ref<Object>& panel) {
        SetTabActive(*tabs->Child(name), which == tab);
        panel->SetShown(which == tab);
        if (which == tab) panel->First<ScrollView>()->ResetPosition();
    };
    show(DefaultTab::title, "Tab_Title", titles);
    show(DefaultTab::search, "Tab_Search", search);
    show(DefaultTab::comment, "Tab_Comment", comment);
}

void UIController::LogTap(const char* button) {
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_BUTTON_TAP, EventLogDao::CurrentScreenName(), "",
                                     button));
}

void UIController::Tab_SwithToTitle() {
    ShowPanel(DefaultTab::title);
    LogTap("SearchTitle");
}

void UIController::Tab_SwithToSearch() {
    ShowPanel(DefaultTab::search);
    LogTap("SearchWord");
}

void UIController::Tab_SwithToComment() {
    ShowPanel(DefaultTab::comment);
    LogTap("SearchComment");
}

void UIController::Tab_SwithToSearchTitle(int tagId) {
    ShowPanel(DefaultTab::search);
    search->First<SearchFormUI>()->SearchTitleTagId(tagId);
}

static const auto type = ComponentType<UIController>("SearchTop.UIController")
                             .Field("tabs", &UIController::tabs)
                             .Field("titles", &UIController::titles)
                             .Field("search", &UIController::search)
                             .Field("comment", &UIController::comment)
                             .Method("Tab_SwithToTitle", &UIController::Tab_SwithToTitle)
                             .Method("Tab_SwithToSearch", &UIController::Tab_SwithToSearch)
                             .Method("Tab_SwithToComment", &UIController::Tab_SwithToComment);

}  // namespace SearchTop
