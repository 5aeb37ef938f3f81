/*
 * Opens http and https addresses outside the app if the reader agrees.
 */
#include "shell/web/outside.h"

#include "core/device/open_url_bridge.h"
#include "platform/log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"

Task<bool> WebPages::OpenOutside(std::string address) {
    // Unlike in OpenInBrowser, a refused address is only logged, and the reader sees no popup.
    if (!address.starts_with("https://") && !address.starts_with("http://")) {
        Log::Info("This is no web address: {}", address);
        co_return false;
    }
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::ExternalBrowserMessage, Message::Yes, Message::No);
    if (isWanted) OpenURLBridge::OpenURL(address);
    co_return isWanted;
}
