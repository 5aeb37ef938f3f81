#include "shell/popups/alert_panel.h"

#include "platform/ui/ui.h"
#include "shell/calls/common_web_request.h"
#include "shell/texts/message.h"

namespace {
constexpr int kDepthAbovePopups = 710;  // the touch guard of the popups has 700
}

void AlertPanel::OnAlertPanel(std::function<void()> callback) {
    _callback = std::move(callback);
    alertpanel = Host().Child("AlertPanel");
    // Popups are open: below them it could be neither read nor touched.
    alertpanel->SetLayer("Popup", true);
    alertpanel->GetOrAdd<Panel>()->SetDepth(kDepthAbovePopups);
    alertpanel->Child("Label")->Get<Label>()->SetText(Message::AlertMessage);
    Object* close = alertpanel->Child("CloseButton");
    close->Child("Label")->Get<Label>()->SetText(Message::Close);
    close->Get<Button>()->tap.Set([this] { OnTapCloseButton(); });
    TweenAlpha::Begin(*alertpanel, 0, 1, {.duration = 0.5f});
    alertpanel->SetShown(true);
}

void AlertPanel::OnTapCloseButton() {
    alertpanel->SetShown(false);
    CommonWebRequest::GetLoadingPanel()->Invisibul();
    if (!_callback) return;
    alertpanel->Child("CloseButton")->Get<Button>()->tap.Clear();
    std::exchange(_callback, {})();
}
