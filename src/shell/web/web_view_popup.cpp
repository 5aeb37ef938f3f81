#include "shell/web/web_view_popup.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scenes.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/loading_panel.h"
#include "shell/popups/popup_panel.h"
#include "shell/resident/feature_hooks.h"
#include "shell/widgets/tc_web_view_utility.h"

namespace {
constexpr float kShownFrom = 0.9f;  // alpha of the popup from which on the page is visible
constexpr float kBorder = 12;       // units
constexpr float kPatience = 3;      // seconds for which the popup stays hidden while its page loads
constexpr float kFadeIn = 0.2f;     // seconds
constexpr std::chrono::seconds kLongestSilence{3};  // real time, because scripts don't use the app's clock
}  // namespace

void WebViewPopup::OnCreate() {
    widget_ = Get<Widget>();
    openedAt_ = Clock::Now();
    SetFrameAlpha(0);
    loading_ = CommonWebRequest::GetLoadingPanel();
    loading_->Visible();
    mWebView = Tacet::TcWebViewUtility::CreateObject([self = Ref(this)](const std::string& text) {
        if (self) self->callbackAction(text);  // the page exists one frame longer than the popup
    });
    mWebView->Get<TouchArea>()->press.Add(this, [this](const Touch&) { isTouched_ = true; });
    Fit();
}

void WebViewPopup::Fit() {
    using Tacet::TcWebViewUtility::TcSetViewSize;
    if (isLandscape_ || Scenes::Active() == "ClearPopupScene")
        TcSetViewSize(*mWebView, 3, 5, 500, 880, 0);
    else
        TcSetViewSize(*mWebView, 9, 16, 634, 400, 0);
    if (const UIRoot* root = UIRoot::Of(Host()))
        Host()
            .Child("Background")
            ->Get<Widget>()
            ->SetSize(mWebView->Size() / root->PixelsPerUnit() + Vec2(2 * kBorder));
}

void WebViewPopup::SetUrl(const std::string& url) {
    webViewUrl_ = url;
    popupLevel_ = *PopupPanel::popupCount;
    mWebView->Load(url.empty() ? url : GetWebViewUrl(url));  // "" would open the server's root
}

std::string WebViewPopup::Url() const {
    const std::string shown = mWebView ? mWebView->Address() : "";
    return shown.empty() ? webViewUrl_ : shown;
}

void WebViewPopup::OnUpdate() {
    if (!mWebView) return;
    popupLevel_ = std::min(popupLevel_, *PopupPanel::popupCount);
    if (IsCovered()) HideLoading();  // the loading panel would block the popups above this one
    Fit();
    Host().Child("Loading")->SetShown(mWebView->IsLoading());
    if (hasOwnCloseButton_) Host().Child("ClosePageButton")->SetShown(!mWebView->HasLoaded() || !PingPage());
    const bool isFadedIn = widget_->Alpha() >= kShownFrom;
    if (isFadedIn) FadeInFrame();
    ShowPage(isFadedIn && frameAlpha_ > 0);
    if (!isVisible_) return;
    mWebView->SetAlpha(frameAlpha_);
    HideLoading();
}

void WebViewPopup::FadeInFrame() {
    const bool isDue = frameAlpha_ > 0 || !mWebView->IsLoading() || Clock::Now() > openedAt_ + kPatience;
    if (isDue && frameAlpha_ < 1) SetFrameAlpha(std::min(1.0f, frameAlpha_ + Clock::Delta() / kFadeIn));
}

void WebViewPopup::ShowPage(bool visible) {
    if (std::exchange(isVisible_, visible) != visible) mWebView->SetVisible(visible);
}

bool WebViewPopup::PingPage() {
    const auto now = std::chrono::steady_clock::now();
    if (now < pingedAt_ + kLongestSilence) return true;
    if (hasAnswered_ && !*hasAnswered_) return false;
    pingedAt_ = now;
    hasAnswered_ = std::make_shared<bool>(false);
    mWebView->RunScript("'here'", [answered = hasAnswered_](const std::string&) { *answered = true; });
    return true;
}

void WebViewPopup::SetFrameAlpha(float share) {
    frameAlpha_ = share;
    for (const auto& part : Host().ChildList())
        if (auto* widget = part->Get<Widget>()) widget->SetAlpha(share);
}

void WebViewPopup::OnDestroy() {
    HideLoading();
    if (mWebView) mWebView->Host().Destroy();
}

void WebViewPopup::HideLoading() {
    if (loading_) loading_->Invisibul();
    loading_ = nullptr;
}

void WebViewPopup::OnCloseButton() {
    if (isClose_) return;
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_BUTTON_TAP, EventLogDao::CurrentScreenName(),
                                     "WebviewPopup", "CloseButton"));
    Close();
}

void WebViewPopup::callbackAction(const std::string& catchEvent) {
    if (!isClose_) featureHooks->RunPageCommand(*this, catchEvent);
}

void WebViewPopup::Close() {
    if (mWebView) mWebView->PrepareToClose();
    if (!std::exchange(isClose_, true)) CommonPopupManager::Close(Host());
}

bool WebViewPopup::IsCovered() const { return *PopupPanel::popupCount > popupLevel_; }
void WebViewPopup::RunCommand(Task<> task) {
    RequireNewTouch();
    command_ = Start(std::move(task));
}

// A page can run one command at a time. Pages of other servers need a touch before each command.
bool WebViewPopup::AcceptsCommands() const {
    return !IsCovered() && !command_.IsRunning() && (isTouched_ || IsOurs());
}

std::string WebViewPopup::Route() const {
    return fmt::format("{}={}", EventLogConfig::ROUTE_WEBVIEW, webViewUrl_);
}

static const auto type = ComponentType<WebViewPopup>("WebViewPopup")
                             .Field("onSide", &WebViewPopup::SetLandscape)
                             .Method("OnCloseButton", &WebViewPopup::OnCloseButton);
