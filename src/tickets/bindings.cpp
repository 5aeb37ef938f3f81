#include "platform/at_start.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/resident/upper_floors.h"

static const AtStart bindings([] {
    upperFloors->ShowTicket = [] {
        CommonPopupManager::ShowPopup("Prefabs/Popup/UnlimitedTicketTitlePopup");
    };
});
