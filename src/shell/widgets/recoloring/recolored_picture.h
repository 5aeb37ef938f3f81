// Applies all effects of an object (uber_unlit_ui.h) to its picture. The effects add this component.
#pragma once

#include "shell/widgets/recoloring/uber_unlit_ui.h"

class RecoloredPicture : public Component {
protected:
    void OnLateUpdate() override;

private:
    PictureRef Recolor(const std::vector<UberUnlit::Shader>& shaders) const;

    PictureRef original_, recolored_;
};

// Returns the pixels of the picture in its original size.
std::shared_ptr<const Bitmap> PixelsOf(Picture& picture);
