// The pictures of an album one by one, to be saved or to be heard.
#pragma once

#include "myroom/album/album_dao.h"
#include "platform/scene/component.h"

class AlbumPreviewPopup : public Component {
public:
    // `current`: the place of the one to begin with.
    static void Open(std::vector<AlbumDto> pictures, std::size_t current);

    void OnTapNextAlbum() { Turn(1); }
    void OnTapPrevAlbum() { Turn(textureUrlList_.size() - 1); }
    void OnCloseButton();

private:
    void Turn(std::size_t pages);
    void ShowCurrent();

    std::vector<AlbumDto> textureUrlList_;
    std::size_t currentId_ = 0;
};
