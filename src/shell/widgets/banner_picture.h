// The picture of a banner (Parts/Banner), which loads when the banner is first visible. In a BannerRoom, the
// banner's height adapts to it.
#pragma once

#include "platform/scene/object.h"

// Width divided by height of the pictures that fill the banner. Pictures with other proportions get margins,
// so that nothing is cut off.
struct PictureRatio {
    float min = 1.78f, max = 1.79f;
};
void LoadBannerPicture(Object& banner, const std::string& url, PictureRatio fills = {});
