// Reports taps on the home's blocks to the server, and opens stories.
#pragma once

#include "home/screen/layout/i_home_banner.h"

namespace HomeTaps {

// The id of the tapped item, and its name or its picture's file name. Both are empty if unknown.
struct Param {
    std::string idKey, idValue;
};
Param GetParam1(const HomeLayoutBannerItem& item);

// Reports a tap. Call it before anything opens. Does nothing if `layout` is null.
void CallTapJoy(Component& block, const Json::Shared<MHomeLayoutDto>& layout,
                const HomeLayoutBannerItem& item);

using Route = std::optional<std::string>;  // logged with a story; without a value, the last one stays

// Reports a tap on a story and opens the story's popup.
void ShowPopupStoryDetail(Component& block, const Json::Shared<MHomeLayoutDto>& layout,
                          const HomeLayoutBannerItem& item, const Route& route);

}  // namespace HomeTaps
