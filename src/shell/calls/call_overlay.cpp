#include "shell/calls/call_overlay.h"

#include "shell/calls/common_web_request.h"
#include "shell/popups/popup_panel.h"
#include "shell/scenes/common_scene_manager.h"

namespace {

Task<> ShowAgain(Ref<LoadingPanel> panel) {
    for (int popups = *PopupPanel::popupCount; panel; co_await NextFrame{}) {
        popups = std::min(popups, *PopupPanel::popupCount);
        const bool isFree = popups == *PopupPanel::popupCount;
        if (isFree && !panel->Host().IsShown()) panel->Visible();
    }
}

}  // namespace

void CallOverlay::Show() {
    if (!isWanted_) return;
    panel_ = CommonWebRequest::GetLoadingPanel();
    panel_->Visible();
}

void CallOverlay::Keep() {
    Show();
    if (isWanted_) keeping_ = CommonSceneManager::StartOnScene(ShowAgain(panel_));
}

void CallOverlay::Hide() {
    keeping_.Stop();
    if (const Ref<LoadingPanel> panel = std::exchange(panel_, {})) panel->Invisibul();
}
