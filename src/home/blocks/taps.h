// What taps on the blocks of the home do, and what the server hears of them.
#pragma once

#include "home/screen/layout/i_home_banner.h"

namespace HomeTaps {

// What was tapped: its id, and its name or its picture's. Both are empty where that isn't known.
struct Param {
    std::string idKey, idValue;
};
Param GetParam1(const HomeLayoutBannerItem& item);

// Reports a tap, before anything opens. Without a record of the block there is nothing to report.
void CallTapJoy(Component& block, const Json::Shared<MHomeLayoutDto>& layout,
                const HomeLayoutBannerItem& item);

using Route = std::optional<std::string>;  // how the reader came to a story; none: the last one stays

// Reports the tap on a story, and opens its popup.
void ShowPopupStoryDetail(Component& block, const Json::Shared<MHomeLayoutDto>& layout,
                          const HomeLayoutBannerItem& item, const Route& route);

}  // namespace HomeTaps
