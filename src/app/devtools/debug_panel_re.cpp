/*
 * Runs the developer window, which a movable button opens and closes. Opening asks the debug
 * server for its status first, so that the header shows fresh values, and then shows the main
 * menu. Pages are drawn into one shared sheet by ShowPage, which also stores what the back button
 * will do. On each update, the camera's depth is set again so that newer popups lie in front of
 * the window.
 */
#include "app/devtools/debug_panel_re.h"

#include "app/devtools/menu/main_menu.h"
#include "app/devtools/server/debug_server.h"
#include "app/devtools/tools/debug_info.h"
#include "core/device/tc_plugin.h"
#include "platform/scene/component_types.h"
#include "shell/popups/popup_panel.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"
#include "state/user/membership.h"

namespace {

// The camera's depth: in front of the app, but behind web pages, films and the sample store.
constexpr float kDepth = 90;

// Half a unit behind the popups: with their camera at 50, this gives 49.5. Without such a camera,
// the usual depth applies.
float DepthBelowPopups() {
    const Object* popups = Object::Find("PopupCamera");
    return popups ? popups->Get<Camera>()->Depth() - 0.5f : kDepth;
}

}  // namespace

void DebugPanelRe::OnCreate() {
    Host().Child("DebugButton")->Get<TouchArea>()->drag.Add([this](const Touch& touch) {
        DragButton(touch);
    });
}

void DebugPanelRe::ShowPage(const std::string& title, const PageFiller& page, BackAction back) {
    back_ = std::move(back);
    SetText(Window(), "Title", title);
    SetShown(Window(), "MenuButton", title != MainMenu::kTitle);
    // The sheet is reused, so the old rows go first, and the new ones are arranged only after the
    // page has added them.
    Sheet().Clear();
    page(*this, Sheet());
    Sheet().ArrangeRows();
}

void DebugPanelRe::TapDebugButton() {
    if (Window().IsShown()) return Close();
    // Drops an opening that still waits for the server, so two quick taps don't open the window
    // twice.
    Stop("Open");
    Start(DebugOpenTask(), "Open");
}

Task<> DebugPanelRe::DebugOpenTask() {
    co_await DebugServer::SendRequest(DebugServer::STATUS);
    ShowBaseInfo();
    Window().SetShown(true);
    ShowMenu();
}

void DebugPanelRe::Close() { Window().SetShown(false); }

void DebugPanelRe::ShowMenu() { ShowPage(MainMenu::kTitle, MainMenu::Fill); }

void DebugPanelRe::OnTapBackButton() {
    const BackAction back = back_;  // a copy, because the next page replaces back_
    // A page that was shown without a back action leads back to the main menu.
    back ? back(*this) : ShowMenu();
}

void DebugPanelRe::GoTo(SceneName scene) {
    Close();
    CommonSceneManager::Go(scene);
}

void DebugPanelRe::ShowBaseInfo() const {
    const DebugServer::State& server = DebugServer::state;
    const std::string text = fmt::format(
        "UID : {}    AppliVer : {}\n「{}」「{}」\n{}{}を生きています ⇨ {}", DebugInfo::UserId(),
        Tacet::TcPlugin::GetAppliVersion(), Membership::NormalPlanMonths() > 0 ? "月額会員" : "月額非会員",
        User().playerType == 2 ? "たんじー" : "脈ありこ", server.isDebug ? "(デバッグ)" : "",
        server.now == server.realNow ? "今" : "未来", server.now);
    SetText(Window(), "BaseInfo", text);
}

void DebugPanelRe::OnUpdate() {
    const int popups = PopupPanel::popupCount;
    // Counts the popups that were there before the window. If it opens over one popup, a second
    // makes 2 > 1 and the window moves behind. When popups close, the minimum sinks with them, so
    // the next one counts as new again.
    popupsBelow_ = Window().IsShown() ? std::min(popupsBelow_, popups) : popups;
    camera->SetDepth(popups > popupsBelow_ ? DepthBelowPopups() : kDepth);
}

void DebugPanelRe::DragButton(const Touch& touch) {
    Object& button = *Host().Child("DebugButton");
    // Turns pixels into layout units: at 2 pixels per unit, a drag of 30 pixels moves the button
    // by 15.
    const Vec2 way = touch.delta / Get<UIRoot>()->PixelsPerUnit();
    button.SetPosition(button.Position().x + way.x, button.Position().y + way.y);
}

static const auto type = ComponentType<DebugPanelRe>("DebugPanelRe")
                             .Field("camera", &DebugPanelRe::camera)
                             .Method("TapDebugButton", &DebugPanelRe::TapDebugButton)
                             .Method("OnTapBackButton", &DebugPanelRe::OnTapBackButton);
