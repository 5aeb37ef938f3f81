// One of the pages that the tabs of a home open.
#pragma once

#include "core/net/home_layout_type.h"
#include "shell/names/scene_name.h"
#include "shell/texts/message.h"

// As the server numbers them. In the renewed home the search is another one (HomeTabs::TAB).
BOOST_DEFINE_ENUM_CLASS(HomeTab, DEFAULT, SEARCH, FREE, NEW, FEATURE, RANKING)

struct HomePage {
    int tab;                // its number, as the server and this home know it
    std::string_view name;  // "Free": it stands in "FreeContainer", and "FreeTab" opens it
    std::string_view prefab;
    E_HomeLayoutType strip;  // the banners above the tabs; none: {}

    // The bars, and what lies over the page.
    std::string_view title = Message::HomeSceneName;
    SelectedFooterButtonType section = SelectedFooterButtonType::HOME;
    bool hasTabs = true;
    bool hasIcons = true;  // the round buttons
};
