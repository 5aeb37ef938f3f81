// The picture of a banner (Parts/Banner), which loads when the banner is first seen. In a BannerRoom it gets
// the height that it asks for.
#pragma once

#include "platform/scene/object.h"

// Width by height of the pictures that a place is made for. All are shown whole.
struct PictureRatio {
    float from = 1.78f, to = 1.79f;
};
void LoadBannerPicture(Object& banner, const std::string& url, PictureRatio fills = {});
