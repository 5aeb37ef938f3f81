/*
 * Leaves the scene from the popup's close callback, not from its button, which merely closes the
 * popup; `scene` is captured by value because the callback outlives this call.
 */
#include "shell/scenes/tell_and_go.h"

#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"

void TellAndGo(const std::string& message, SceneName scene, const char* button) {
    CommonPopupManager::ShowSmallPopupMessage(message, [scene] { CommonSceneManager::Go(scene); },
                                              MessagePopup::DEFAULT_FONT_SIZE,
                                              {button, CommonPopupManager::ClosePopup});
}
