// The picture of a banner (Parts/Banner), which loads when the banner is first visible. A BannerRoom around
// the banner adapts the banner's height to the picture.
#pragma once

#include "platform/scene/object.h"

// Width divided by height of the pictures that fill the banner. Pictures with other proportions get margins,
// so that nothing is cut off.
struct PictureRatio {
    float min = 1.78f, max = 1.79f;
};
void LoadBannerPicture(Object& banner, const std::string& url, PictureRatio fills = {});
