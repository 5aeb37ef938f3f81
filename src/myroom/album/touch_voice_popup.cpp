#include "myroom/album/touch_voice_popup.h"

#include "myroom/album/still.h"
#include "myroom/album/touch_voices.h"
#include "platform/scene/types.h"
#include "shell/popups/common_popup_manager.h"

void Album::ShowTouchVoices(const std::string& url, const std::vector<TouchVoiceInfoDto>& voices) {
    const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/TouchVoicePopup");
    ShowStill(*popup, url);
    popup->First<TouchVoices>()->Set(voices);
}

void TouchVoicePopup::OnCloseButton() {
    Host().First<TouchVoices>()->End();
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<TouchVoicePopup>("TouchVoicePopup")
                             .Method("OnCloseButton", &TouchVoicePopup::OnCloseButton);
