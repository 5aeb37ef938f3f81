/*
 * Shows a message and a picture over the screen; hidden at first, and placed anew by each call of
 * Visible, because popups may have come or gone since.
 */
#include "shell/loading/loading_panel.h"

#include "platform/scene/types.h"
#include "platform/ui/ui.h"

namespace {

constexpr int kDepthBelowPopups = 501;

}  // namespace

void LoadingPanel::OnCreate() {
    Host().Child("Icon_tibi")->Get<Texture>()->SetPictureName("bird-letter");
    Host().SetShown(false);
}

void LoadingPanel::Visible(int panelDepth, const std::string& message) {
    const bool hasPopups = Object::Find("PopupCamera") != nullptr;
    Host().SetLayer(hasPopups ? "Popup" : "UI", true);
    // `panelDepth` counts only if a popup camera exists; otherwise the depth is 501.
    Get<Panel>()->SetDepth(hasPopups ? panelDepth : kDepthBelowPopups);
    Host().Child("Message")->Get<Label>()->SetText(message);
    Host().SetShown(true);
}

void LoadingPanel::Invisibul() { Host().SetShown(false); }

static const auto type = ComponentType<LoadingPanel>("LoadingPanel");
