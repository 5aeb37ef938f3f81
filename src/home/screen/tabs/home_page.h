// A page of the home that one of its tabs opens.
#pragma once

#include "core/net/home_layout_type.h"
#include "shell/names/scene_name.h"
#include "shell/texts/message.h"

// The server's numbers for the tabs. DEFAULT: no tab. On the new home screen, the search has another number
// (HomeTabs::TAB).
BOOST_DEFINE_ENUM_CLASS(HomeTab, DEFAULT, SEARCH, FREE, NEW, FEATURE, RANKING)

struct HomePage {
    int tab;                // the tab's number: a HomeTab or, on the new home screen, a HomeTabs::TAB
    std::string_view name;  // first part of its object names, such as "Free" in "FreeTab"
    std::string_view prefab;
    E_HomeLayoutType bannerType;  // type of the banners above the tabs; {} for none

    // Settings of the header, the footer and the controls over the page.
    std::string_view title = Message::HomeSceneName;
    SelectedFooterButtonType footerButton = SelectedFooterButtonType::HOME;
    bool hasTabs = true;
    bool hasIcons = true;  // the round buttons are shown
};
