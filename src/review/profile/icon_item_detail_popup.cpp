/*
 * Opens a popup from its prefab and fills in an icon's name, description and picture, all of which
 * the caller passes, so that nothing has to be kept in the object.
 */
#include "review/profile/icon_item_detail_popup.h"

#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

void IconItemDetailPopup::Open(const std::string& name, const std::string& caption,
                               const std::string& imageUrl) {
    CommonPopupManager::ShowPopup<IconItemDetailPopup>("Prefabs/Popup/IconItemDetailPopup")
        ->ShowDetailPopup(name, caption, imageUrl);
}

void IconItemDetailPopup::ShowDetailPopup(const std::string& name, const std::string& caption,
                                          const std::string& imageUrl) const {
    SetText(Host(), "ItemName", name);
    SetText(Host(), "ItemDetail", caption);
    // The picture is known only by its URL, unlike the texts, so the "Loading" object goes along
    // with it.
    FadeInPicture(*Host().Child("ItemIcon"), imageUrl, Host().Child("Loading"));
}

static const auto type = ComponentType<IconItemDetailPopup>("IconItemDetailPopup");
