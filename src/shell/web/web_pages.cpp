#include "shell/web/web_pages.h"

#include "core/storage/session_data.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/set_resolution.h"
#include "shell/web/web_view_popup.h"
#include "shell/widgets/set_tap_action.h"

WebViewPopup& WebPages::Open(const std::string& page, std::function<void()> close) {
    const char* layout = SetResolution::IsScreenPortrait() ? CairnConfig::POPUP_WEBVIEW
                                                           : "Prefabs/Popup/WebViewLandscapePopup";
    auto& view = *CommonPopupManager::ShowPopup<WebViewPopup>(layout, std::move(close));
    view.SetUrl(page);
    return view;
}

Task<> WebPages::OpenAndWait(const std::string& page) {
    const CloseSignal closing;
    Open(page, closing.AsCallback());
    return closing.Wait();
}

void WebPages::OpenOnTap(Object& entry, const std::string& page) {
    SetTapAction(entry, !page.empty(), [page] { Open(page); });
}

void WebPages::SetPageToReopen(const std::string& page) {
    SessionData::Set(SessionDataKey::WEBVIEW_URL, page);
}

bool WebPages::Reopen(std::function<void()> close) {
    const std::string page = SessionData::Take(SessionDataKey::WEBVIEW_URL);
    if (page.empty()) return false;
    Open(page, std::move(close));
    return true;
}
