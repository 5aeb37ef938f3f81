#include "shell/scenes/leave.h"

#include "platform/ui/ui_root.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"

void LeaveFor(const std::string& message, SceneName scene) {
    const auto leave = [scene] { Object::FindFirst<UIRoot>()->Start(CommonSceneManager::LoadScene(scene)); };
    CommonPopupManager::ShowSmallPopupMessage(message, leave, MessagePopup::DEFAULT_FONT_SIZE,
                                              {Message::OK, CommonPopupManager::ClosePopup});
}
