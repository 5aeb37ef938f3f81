#include "shell/popups/alert_panel.h"

#include "platform/ui/ui.h"
#include "shell/popups/loading_panel.h"
#include "shell/texts/message.h"

namespace {
constexpr int kDepthAbovePopups = 710;  // the panel that blocks touches on popups has 700
}

void AlertPanel::OnAlertPanel(std::function<void()> callback) {
    callback_ = std::move(callback);
    alertpanel_ = Host().Child("AlertPanel");
    // Shows the warning above the open popups, so that the reader can see and touch it.
    alertpanel_->SetLayer("Popup", true);
    alertpanel_->GetOrAdd<Panel>()->SetDepth(kDepthAbovePopups);
    alertpanel_->Child("Label")->Get<Label>()->SetText(Message::AlertMessage);
    Object* close = alertpanel_->Child("CloseButton");
    close->Child("Label")->Get<Label>()->SetText(Message::Close);
    close->Get<Button>()->tap.Set([this] { OnTapCloseButton(); });
    TweenAlpha::Begin(*alertpanel_, 0, 1, {.duration = 0.5f});
    alertpanel_->SetShown(true);
}

void AlertPanel::OnTapCloseButton() {
    alertpanel_->SetShown(false);
    CommonWebRequest::GetLoadingPanel()->Invisibul();
    if (!callback_) return;
    alertpanel_->Child("CloseButton")->Get<Button>()->tap.Clear();
    std::exchange(callback_, {})();
}
