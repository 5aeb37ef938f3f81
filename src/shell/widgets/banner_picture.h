// The picture of a banner in a carousel (Parts/Banner), which loads when the banner is first seen.
#pragma once

#include "platform/scene/object.h"

// `fills`: width by height of the pictures that are made to fill the place. Others are shown whole.
struct PictureRatio {
    float from = 1.78f, to = 1.79f;
};
void LoadBannerPicture(Object& banner, const std::string& url, PictureRatio fills = {});
