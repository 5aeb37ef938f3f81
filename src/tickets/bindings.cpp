/*
 * Sets the hook through which shell code can open the ticket popup without including this folder.
 */
#include "platform/at_start.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/resident/feature_hooks.h"

static const AtStart bindings([] {
    featureHooks->ShowTicket = [] {
        CommonPopupManager::ShowPopup("Prefabs/Popup/UnlimitedTicketTitlePopup");
    };
});
