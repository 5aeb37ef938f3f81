/*
 * Hands a web address to the device's browser once the reader agrees. The overload with a screen
 * is for callers that can't wait for the answer.
 */
#include "shell/web/open_in_browser.h"

#include "core/device/open_url_bridge.h"
#include "platform/log.h"
#include "platform/web/web_page.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"

namespace {
// Turns the Task<bool> into a Task<> and drops the answer.
Task<> Lead(std::string address) { co_await WebPages::OpenInBrowser(std::move(address)); }
}  // namespace

Task<bool> WebPages::OpenInBrowser(std::string address) {
    if (!ExternalApps::IsWebAddress(address)) {
        Log::Info("This is no web address: {}", address);
        // The result is false, as if the reader had declined.
        co_await CommonPopupManager::Tell(WebPage::kNoPageText);
        co_return false;
    }
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::ExternalBrowserMessage, Message::Yes, Message::No);
    if (isWanted) OpenURLBridge::OpenURL(address);
    co_return isWanted;
}

void WebPages::OpenInBrowser(Component& screen, std::string address) {
    screen.Start(Lead(std::move(address)));
}
