// A popup with one picture, and a button that saves it. Album::ShowPicture opens it.

#include "interfaces/myroom.h"
#include "myroom/album/still.h"
#include "myroom/album/still_save_controller.h"
#include "myroom/album/texts.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

namespace {

class AlbumDownloadPopup : public Component {
public:
    // Call this once the popup exists. The same address goes to the save controller and to the
    // picture, so the button saves exactly what is on the screen.
    void SetThumnailTexture(const std::string& url, bool isButton) {
        Get<StillSaveController>()->StillUrl = url;
        SetText(Host(), "PopupBackGround/SaveButton/Label", Message::SaveAlbumImage);
        // Without permission to save, only the button disappears; the picture is shown all the
        // same.
        SetShown(Host(), "PopupBackGround/SaveButton", isButton);
        ShowStill(Host(), url);
    }
};

const auto type = ComponentType<AlbumDownloadPopup>("AlbumDownloadPopup");

}  // namespace

// The popup opens first, because its save controller and its labels belong to the new object.
void Album::ShowPicture(const std::string& url, bool canSave) {
    CommonPopupManager::ShowPopup<AlbumDownloadPopup>("Prefabs/Popup/AlbumDownloadPopup")
        ->SetThumnailTexture(url, canSave);
}
