/*
 * Sends the reader to pages outside the app. The passport link carries the user's ID and the
 * encoded platform number in its URL, while the support page opens only after the reader has
 * agreed in a popup.
 */
#include "interfaces/account.h"

#include "core/device/open_url_bridge.h"
#include "core/device/tc_plugin.h"
#include "core/net/encrypt_utility.h"
#include "core/net/tc_app_config.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"

void Account::LinkToPassport() {
    const std::string platform = EncryptUtility::Encode(std::to_string(Tacet::TcPlugin::GetPlatformID()));
    const std::string user = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    // The arguments fill the template by position, so the user has to come before the platform.
    OpenURLBridge::OpenURL(Tacet::TcAppConfig::API_DOMAIN.Get() +
                           fmt::format(CairnConfig::WEBVIEW_TESSERA_LINK, user, platform));
}

Task<> Account::GoToSupport() {
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::ExternalBrowserMessage, Message::Yes, Message::No);
    if (isWanted) CommonWebRequest::OpenSupport();
}
