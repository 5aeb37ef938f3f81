#include "shell/web/web_pages.h"

#include "shell/popups/common_popup_manager.h"
#include "shell/web/web_view_popup.h"

bool WebPages::Open(const std::string& page, std::function<void()> close) {
    const Object* popup = CommonPopupManager::ShowPopup(CairnConfig::POPUP_WEBVIEW, std::move(close));
    if (!popup) return false;
    popup->Get<WebViewPopup>()->SetUrl(page);
    return true;
}
