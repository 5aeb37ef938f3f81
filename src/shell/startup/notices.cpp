/*
 * Opens a popup only for an exchange status other than 0; a single flag picks both its layout and
 * its size, so that the two match.
 */
#include "shell/startup/notices.h"

#include "shell/popups/common_popup_manager.h"
#include "state/user/user_dao.h"

void Notices::ShowTesseraExchangePopup() {
    using PopupLayoutManager::LAYOUT_TYPE;
    using PopupLayoutManager::SIZE_TYPE;
    if (User().tesseraExchangeStatus == 0) return;
    const bool hasItems = User().isTesseraItemInfo;
    CommonPopupManager::ShowPopup(
        hasItems ? "Prefabs/Popup/TesseraExchangeLargePopup" : "Prefabs/Popup/TesseraExchangePopup", {},
        LAYOUT_TYPE::simpleA, hasItems ? SIZE_TYPE::verticalLarge : SIZE_TYPE::verticalSmall);
}
