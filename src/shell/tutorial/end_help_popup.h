// A popup with a picture that explains something, for example the endings of stories. A long picture can be
// scrolled.
#pragma once

#include "platform/draw/picture.h"
#include "platform/scene/component.h"

class EndHelpPopup : public Component {
public:
    static void Open(std::string_view picture);  // `picture`: its name in the app's assets
    void SetTexture(std::string textureUrl) { Start(Load(std::move(textureUrl))); }

private:
    Task<> Load(std::string url);
    void Show(const PictureRef& picture) const;
};
