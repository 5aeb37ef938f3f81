/*
 * Shows one still at a time from a list that the caller hands over, and turns its pages in a
 * circle. Open fills the list and the index, and ShowCurrent then brings picture, save address,
 * button and voices into line with the index.
 */
#include "myroom/album/album_preview_popup.h"

#include "myroom/album/still.h"
#include "myroom/album/still_save_controller.h"
#include "myroom/album/texts.h"
#include "myroom/album/touch_voices.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

// The list must not be empty, and `current` must be a valid index in it: ShowCurrent uses it
// unchecked.
void AlbumPreviewPopup::Open(std::vector<AlbumDto> pictures, std::size_t current) {
    const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/AlbumPreviewPopup");
    SetText(*popup, "PopupBackGround/SaveButton/Label", Message::SaveAlbumImage);
    auto* preview = popup->Get<AlbumPreviewPopup>();
    preview->textureUrlList_ = std::move(pictures);
    preview->currentId_ = current;
    preview->ShowCurrent();
}

void AlbumPreviewPopup::Turn(std::size_t pages) {
    // Turning would replace StillUrl while the save is still running.
    if (Get<StillSaveController>()->IsSaving()) return;
    // With 5 pictures, 1 page on from index 4 leads to 0. As `pages` is unsigned, a step back is a
    // step of 4: from 0 to 4.
    currentId_ = (currentId_ + pages) % textureUrlList_.size();
    ShowCurrent();
}

// A picture with voices can't be saved.
void AlbumPreviewPopup::ShowCurrent() {
    const AlbumDto& picture = textureUrlList_[currentId_];
    ShowStill(Host(), picture.DownloadFileName());
    Get<StillSaveController>()->StillUrl = picture.DownloadFileName();
    SetShown(Host(), "PopupBackGround/SaveButton", picture.touchVoiceInfoList.empty());
    Host().First<TouchVoices>()->SetVoices(picture.touchVoiceInfoList);
}

void AlbumPreviewPopup::OnCloseButton() {
    // Stops a voice that is still playing before the popup goes.
    Host().First<TouchVoices>()->StopVoice();
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<AlbumPreviewPopup>("AlbumPreviewPopup")
                             .Method("OnTapNextAlbum", &AlbumPreviewPopup::OnTapNextAlbum)
                             .Method("OnTapPrevAlbum", &AlbumPreviewPopup::OnTapPrevAlbum)
                             .Method("OnCloseButton", &AlbumPreviewPopup::OnCloseButton);
