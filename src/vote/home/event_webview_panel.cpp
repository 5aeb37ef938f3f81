#include "vote/home/event_webview_panel.h"

#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/popups/popup_panel.h"
#include "shell/widgets/tc_web_view_utility.h"

namespace {
constexpr float kCovered = 0.1f;  // the panel's alpha while a popup is open
// Layout units. `kBelow` is the page's y position, measured from the screen's centre.
constexpr float kHeight = 274, kWidth = 475, kBelow = -215;
}  // namespace

void EventWebviewPanel::OnCreate() {
    WebViewPopup::OnCreate();
    SetFrameAlpha(1);
    Object& page = mWebView->Host();  // on its screen's layer, so that the present box covers it
    page.SetLayer(Host().Layer());
    page.Add<Panel>()->SetDepth(Host().Nearest<Panel>()->Depth() + 1);
}

void EventWebviewPanel::OnUpdate() {
    Get<Widget>()->SetAlpha(IsCovered() ? kCovered : 1);
    WebViewPopup::OnUpdate();
}

bool EventWebviewPanel::IsCovered() const { return *PopupPanel::popupCount > 0; }

void EventWebviewPanel::Fit() {
    Tacet::TcWebViewUtility::TcSetViewSize(*mWebView, 9, 16, kHeight, kWidth, kBelow);
}

std::string EventWebviewPanel::StoryRoute() const { return EventLogConfig::ROUTE_WEBVIEW; }

// Only the server's own pages may open other screens. Commands for popups are ignored here.
void EventWebviewPanel::callbackAction(const std::string& catchEvent) {
    constexpr std::string_view kOfPopups[] = {"ShopSubscribePopup", "FinishInput", "ClosePopup"};
    const std::string_view word = std::string_view(catchEvent).substr(0, catchEvent.find('&'));
    if (IsOurs() && std::ranges::count(kOfPopups, word) == 0) WebViewPopup::callbackAction(catchEvent);
}

static const auto type = ComponentType<EventWebviewPanel>("EventWebviewPanel");
