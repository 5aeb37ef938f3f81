/*
 * Holds on to a loading panel from Show until Hide; an unwanted overlay never fetches one.
 */
#include "shell/calls/call_overlay.h"

#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"

void CallOverlay::Show() {
    if (!isWanted_) return;
    panel_ = CommonWebRequest::GetLoadingPanel();
    panel_->Visible();
}

void CallOverlay::KeepVisible() {
    Show();
    if (isWanted_) keepVisibleTask_ = CommonSceneManager::StartOnScene(KeepVisibleTask());
}

Task<> CallOverlay::KeepVisibleTask() {
    for (; panel_; co_await NextFrame{}) {
        // When older popups close, the limit drops with the count. Built at 2 popups, it falls to
        // 1 when one closes, so the next popup counts as newer and hides the panel.
        popupsBefore_ = std::min(popupsBefore_, *PopupPanel::popupCount);
        const bool isFree = popupsBefore_ == *PopupPanel::popupCount;
        if (isFree != panel_->Host().IsShown()) isFree ? panel_->Visible() : panel_->Invisibul();
    }
}

void CallOverlay::Hide() {
    keepVisibleTask_.Stop();
    if (const Ref<LoadingPanel> panel = std::exchange(panel_, {})) panel->Invisibul();
}
