#include "account/account.h"

#include "platform/log.h"
#include "shell/popups/common_popup_manager.h"
#include "state/master/function_dao.h"

using PopupLayoutManager::LAYOUT_TYPE;
using PopupLayoutManager::SIZE_TYPE;

namespace {

void Show(const char* path) {
    if (Layout::Load(path))
        CommonPopupManager::ShowPopup(path, {}, LAYOUT_TYPE::headerA, SIZE_TYPE::verticalLarge);
    else
        Log::Info("{} isn't built yet", path);
}

}  // namespace

void Account::ShowTransfer() {
    Show(FunctionDao::Singleton().isEnableLeadBanner() ? CairnConfig::POPUP_TRANSFER_SELECTION
                                                       : CairnConfig::POPUP_TRANSFER);
}

void Account::ShowAddresses() { Show(CairnConfig::TESSERA_ADRESS); }
