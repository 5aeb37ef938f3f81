// The picture of a banner in a carousel (Parts/Banner), which loads when the banner is first seen.
#pragma once

#include "platform/scene/object.h"

class Texture;

// `fills`: width by height of the pictures that are made to fill the place. Others are shown whole.
struct PictureRatio {
    float from = 1.78f, to = 1.79f;
};
void LoadBannerPicture(Object& banner, const std::string& url, PictureRatio fills = {});

// For a picture of any shape: its place gets as small as it needs to be to show all of it.
void FitInside(Texture& place);
