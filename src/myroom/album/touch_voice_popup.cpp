// A popup with a picture that speaks when it is touched. Album::ShowTouchVoices opens it.

#include "interfaces/myroom.h"
#include "myroom/album/still.h"
#include "myroom/album/touch_voices.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"

namespace {

class TouchVoicePopup : public Component {
public:
    void OnCloseButton() {
        // Comes before closing, while the component is still there. It also drops a voice that is
        // still loading, which could otherwise start later.
        Host().First<TouchVoices>()->StopVoice();
        CommonPopupManager::Close(Host());
    }
};

const auto type = ComponentType<TouchVoicePopup>("TouchVoicePopup")
                      .Method("OnCloseButton", &TouchVoicePopup::OnCloseButton);

}  // namespace

void Album::ShowTouchVoices(const std::string& url, const std::vector<TouchVoiceInfoDto>& voices) {
    const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/TouchVoicePopup");
    ShowStill(*popup, url);
    // The voices don't wait for the picture, so its places can be touched while it loads. The
    // prefab must contain a TouchVoices, as neither this line nor OnCloseButton checks for one.
    popup->First<TouchVoices>()->SetVoices(voices);
}
