#include "shell/calls/call_overlay.h"

#include "shell/calls/common_web_request.h"

void CallOverlay::Show() {
    if (!isWanted_) return;
    panel_ = CommonWebRequest::GetLoadingPanel();
    panel_->Visible();
}

void CallOverlay::Hide() {
    if (const Ref<LoadingPanel> panel = std::exchange(panel_, {})) panel->Invisibul();
}
