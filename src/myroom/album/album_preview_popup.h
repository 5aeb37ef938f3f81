// A popup that shows the pictures of an album one at a time. The reader can save them, or touch them to hear
// voices.
#pragma once

#include "myroom/album/album_dao.h"
#include "platform/scene/component.h"

class AlbumPreviewPopup : public Component {
public:
    // `current`: index of the picture to show first.
    static void Open(std::vector<AlbumDto> pictures, std::size_t current);

    void OnTapNextAlbum() { Turn(1); }  // next picture; after the last one, the first
    void OnTapPrevAlbum() { Turn(textureUrlList_.size() - 1); }
    void OnCloseButton();

private:
    void Turn(std::size_t pages);
    void ShowCurrent();

    std::vector<AlbumDto> textureUrlList_;  // the pictures to page through, not only their URLs
    std::size_t currentId_ = 0;             // index of the visible picture
};
