// Reports taps on the home's blocks to the server, and opens stories.
#pragma once

#include "home/screen/layout/i_home_banner.h"

namespace HomeTaps {

// The parameters that identify a tapped item in the log. idKey: its id; idValue: its name or its picture's
// file name. Both are empty if unknown.
struct Param {
    std::string idKey, idValue;
};
Param GetParam1(const HomeLayoutBannerItem& item);

// Reports a tap to the server. Call it before anything opens. Does nothing if `layout` is null or the item is
// in a ranking.
void CallTapJoy(Component& block, const Json::Shared<MHomeLayoutDto>& layout,
                const HomeLayoutBannerItem& item);

// The route to a story, for the event log. Without a value, the last route is kept.
using Route = std::optional<std::string>;

// Reports a tap on a story and opens the story's popup.
void ShowPopupStoryDetail(Component& block, const Json::Shared<MHomeLayoutDto>& layout,
                          const HomeLayoutBannerItem& item, const Route& route);

}  // namespace HomeTaps
