#include "shell/popups/common_popup_manager.h"

#include "platform/log.h"
#include "shell/popups/overlay_parent.h"
#include "shell/popups/popup_panel.h"

namespace {

RunState<Ref<PopupPanel>> mPopupPanel;  // of the current scene

PopupPanel& GetPopupPanel() {
    if (!*mPopupPanel) {
        Object* panel = Layout::Load("Popup/PopupPanel")->Instantiate(OverlayParent());
        panel->SetName("PopupPanel");
        mPopupPanel = panel->Get<PopupPanel>();
    }
    return **mPopupPanel;
}

MessagePopup* MessageBoxOf(const Object* popup) { return popup ? popup->Get<MessagePopup>() : nullptr; }

}  // namespace

namespace CommonPopupManager {

Object* ShowPopup(const Layout* panel, Action close, PopupLayoutManager::LAYOUT_TYPE layout,
                  PopupLayoutManager::SIZE_TYPE size) {
    if (!panel) {
        Log::Error("there is no layout for a popup");
        return nullptr;
    }
    return GetPopupPanel().Show(*panel, std::move(close), layout, size);
}

Object* ShowPopup(std::string_view path, Action close, PopupLayoutManager::LAYOUT_TYPE layout,
                  PopupLayoutManager::SIZE_TYPE size) {
    const Layout* panel = Layout::Load(path);
    if (!panel) Log::Error("there is no {}", path);
    return panel ? ShowPopup(panel, std::move(close), layout, size) : nullptr;
}

void ShowPopupMessage(const std::string& message, Action close, int fontsize, MessagePopup::Format format) {
    const Object* popup = ShowPopup(CairnConfig::POPUP_MESSAGE, std::move(close));
    if (MessagePopup* box = MessageBoxOf(popup))
        box->SetData(message, fontsize, std::move(format), false, false, false);
}

Object* ShowSmallPopupMessage(const std::string& message, Action close, int fontsize,
                              MessagePopup::Format format, bool closeButton, bool rightBalloon,
                              const std::string& color, bool leftBalloon) {
    Object* popup = ShowPopup(CairnConfig::POPUP_MESSAGE_SMALL, std::move(close));
    if (MessagePopup* box = MessageBoxOf(popup))
        box->SetData(color + message, fontsize, std::move(format), closeButton, rightBalloon, leftBalloon);
    return popup;
}

void ClosePopup() { GetPopupPanel().Close(); }

}  // namespace CommonPopupManager
