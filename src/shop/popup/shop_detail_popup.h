// What the reader's points and hearts are made of, and when the next ones expire:
//
//     CommonPopupManager::ShowPopup(CairnConfig::POPUP_SHOP_DETAIL);
#pragma once

#include "core/net/prefab_paths.h"
#include "platform/scene/component.h"

class ShopDetailPopup : public Component {
public:
    void OnCloseButton();

protected:
    void OnCreate() override;
};
