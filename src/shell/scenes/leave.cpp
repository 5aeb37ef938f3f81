/*
 * Asks with a popup before loading a scene: one button starts the change on the UI root instead of
 * the popup, and the other only closes it.
 */
#include "shell/scenes/leave.h"

#include "platform/ui/ui_root.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"

void LeaveFor(const std::string& message, SceneName scene, const char* button) {
    const auto leave = [scene] { Object::FindFirst<UIRoot>()->Start(CommonSceneManager::LoadScene(scene)); };
    CommonPopupManager::ShowSmallPopupMessage(message, leave, MessagePopup::DEFAULT_FONT_SIZE,
                                              {button, CommonPopupManager::ClosePopup});
}
