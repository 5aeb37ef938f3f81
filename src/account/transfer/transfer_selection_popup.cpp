#include "account/transfer/transfer_selection_popup.h"

#include "account/account.h"
#include "account/transfer/texts.h"
#include "core/net/prefab_paths.h"
#include "platform/scene/types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "state/master/function_dao.h"

namespace {

// What is to be read first lies on top: what it is about is found beneath it.
void ShowCaution() { WebPages::Open(CairnConfig::WEBVIEW_TESSERA_CAUTION); }

}  // namespace

void TrasferSelectionPopup::OnCreate() {
    Host().Child("Contents/Cards/Link")->SetShown(FunctionDao::Singleton().isEnableLeadBanner());
}

void TrasferSelectionPopup::OnTransferButton() {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_TRANSFER, {}, PopupLayoutManager::LAYOUT_TYPE::headerA,
                                  PopupLayoutManager::SIZE_TYPE::verticalLarge);
    ShowCaution();
}

void TrasferSelectionPopup::OnTesseraButton() {
    Start(LinkToTessera());
    ShowCaution();
}

Task<> TrasferSelectionPopup::LinkToTessera() {
    const bool isWanted = co_await CommonPopupManager::Ask(Message::ExternalBrowserTesseraLinkMessage,
                                                           Message::Yes, Message::No);
    if (isWanted) Account::LinkToPassport();
}

static const auto type = ComponentType<TrasferSelectionPopup>("TrasferSelectionPopup")
                             .Method("OnTransferButton", &TrasferSelectionPopup::OnTransferButton)
                             .Method("OnTesseraButton", &TrasferSelectionPopup::OnTesseraButton);
