#include "myroom/album/album_download_popup.h"

#include "myroom/album.h"
#include "myroom/album/still.h"
#include "myroom/album/still_save_controller.h"
#include "myroom/album/texts.h"
#include "platform/scene/types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

void Album::ShowPicture(const std::string& url, bool canSave) {
    const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/AlbumDownloadPopup");
    popup->Get<AlbumDownloadPopup>()->SetThumnailTexture(url, canSave);
}

void AlbumDownloadPopup::SetThumnailTexture(const std::string& url, bool isButton) {
    Get<StillSaveController>()->StillUrl = url;
    SetText(Host(), "PopupBackGround/SaveButton/Label", Message::SaveAlbumImage);
    SetShown(Host(), "PopupBackGround/SaveButton", isButton);
    ShowStill(Host(), url);
}

void AlbumDownloadPopup::OnCloseButton() { CommonPopupManager::Close(Host()); }

static const auto type = ComponentType<AlbumDownloadPopup>("AlbumDownloadPopup")
                             .Method("OnCloseButton", &AlbumDownloadPopup::OnCloseButton);
