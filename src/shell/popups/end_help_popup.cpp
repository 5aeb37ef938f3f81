/*
 * Loads a picture from an address into the popup's scroll panel, and closes the popup at the tap
 * of its button.
 */
#include "shell/popups/end_help_popup.h"

#include "platform/scene/types.h"
#include "platform/ui/ui.h"
#include "shell/calls/downloads.h"
#include "shell/popups/common_popup_manager.h"

Task<> EndHelpPopup::Load(std::string url) {
    const PictureRef picture = co_await CommonWebRequest::Texture(url);
    // Without a picture, the popup stays open and its texture unchanged.
    if (!picture) co_return;
    auto& texture = *Host().Child("ScrollPanel/InfoTexture")->Get<Texture>();
    texture.SetPicture(picture);
    // The picture's own size replaces the one in the layout.
    texture.SetSize(picture->Size());
}

void EndHelpPopup::OnCloseButton() { CommonPopupManager::ClosePopup(); }

static const auto type = ComponentType<EndHelpPopup>("EndHelpPopup")
                             .Method("SetTexture", &EndHelpPopup::SetTexture)
                             .Method("OnCloseButton", &EndHelpPopup::OnCloseButton);
