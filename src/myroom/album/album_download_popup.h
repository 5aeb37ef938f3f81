// One picture, and the button that saves it. Others open it with Album::ShowPicture.
#pragma once

#include "platform/scene/component.h"

class AlbumDownloadPopup : public Component {
public:
    void SetThumnailTexture(const std::string& url, bool isButton);
    void OnCloseButton();
};
