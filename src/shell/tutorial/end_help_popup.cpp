/*
 * Shows a picture in a scrolling popup, either at once from the app's assets or after a download.
 * Both ways end in Show, which fits the picture to the panel.
 */
#include "shell/tutorial/end_help_popup.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "shell/calls/downloads.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"

void EndHelpPopup::Open(std::string_view picture) {
    CommonPopupManager::ShowPopup<EndHelpPopup>(CairnConfig::POPUP_END_HELP)->Show(Picture::Find(picture));
}

Task<> EndHelpPopup::Load(std::string url) {
    const PictureRef picture = co_await CommonWebRequest::Texture(url);
    // Without a picture, the popup keeps what it showed before.
    if (picture) Show(picture);
}

// High-resolution pictures are wider than the panel, and are scaled down to fit.
void EndHelpPopup::Show(const PictureRef& picture) const {
    const Object& panel = *Host().Child("ScrollPanel");
    auto& texture = *panel.Child("InfoTexture")->Get<Texture>();
    const Vec2 size = picture->Size();
    texture.SetPicture(picture);
    // The factor is at most 1, so small pictures aren't enlarged. In a panel 600 wide, 1200 by
    // 3000 becomes 600 by 1500.
    texture.SetSize(size * std::min(1.0f, panel.Get<Panel>()->ClipSize().x / size.x));
    panel.Get<ScrollView>()->ContentChanged();
}

static const auto type =
    ComponentType<EndHelpPopup>("EndHelpPopup").Method("SetTexture", &EndHelpPopup::SetTexture);
