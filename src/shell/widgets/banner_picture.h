// The picture of a banner in a carousel (Parts/Banner), which loads when the banner is first seen.
#pragma once

#include "platform/scene/object.h"

void LoadBannerPicture(Object& banner, const std::string& url);
