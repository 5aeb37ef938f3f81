// Popup to choose between transferring an account to this device and linking the current one to a passport
// account.

#include "account/transfer/texts.h"
#include "interfaces/account.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "state/master/function_dao.h"

namespace {

// Opens a page that the reader should read first, above the popup that it explains.
void ShowCaution() { WebPages::Open(CairnConfig::WEBVIEW_TESSERA_CAUTION); }

class TrasferSelectionPopup : public Component {
public:
    void OnTransferButton() {
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_TRANSFER, {},
                                      PopupLayoutManager::LAYOUT_TYPE::headerA,
                                      PopupLayoutManager::SIZE_TYPE::verticalLarge);
        ShowCaution();
    }

    void OnTesseraButton() {
        Start(LinkToTessera());
        ShowCaution();
    }

protected:
    void OnCreate() override {
        Host().Child("Contents/Cards/Link")->SetShown(FunctionDao::Singleton().isEnableLeadBanner());
    }

private:
    Task<> LinkToTessera() {
        const bool isWanted = co_await CommonPopupManager::Ask(Message::ExternalBrowserTesseraLinkMessage,
                                                               Message::Yes, Message::No);
        if (isWanted) Account::LinkToPassport();
    }
};

const auto type = ComponentType<TrasferSelectionPopup>("TrasferSelectionPopup")
                      .Method("OnTransferButton", &TrasferSelectionPopup::OnTransferButton)
                      .Method("OnTesseraButton", &TrasferSelectionPopup::OnTesseraButton);

}  // namespace
