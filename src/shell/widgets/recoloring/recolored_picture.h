// Shows an object's picture with its effects, all at once. They add it themselves.
#pragma once

#include "shell/widgets/recoloring/uber_unlit_ui.h"

class RecoloredPicture : public Component {
protected:
    void OnLateUpdate() override;

private:
    PictureRef Recolor(const std::vector<UberUnlit::Shader>& shaders) const;

    PictureRef original_, shown_;
};

// The pixels in the picture's own size.
std::shared_ptr<const Bitmap> PixelsOf(Picture& picture);
