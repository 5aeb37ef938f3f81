// A page of the home that one of its tabs opens.
#pragma once

#include "core/net/home_layout_type.h"
#include "shell/names/scene_name.h"
#include "shell/texts/message.h"

// The server's numbers for the tabs. In the renewed home, the search has another number (HomeTabs::TAB).
BOOST_DEFINE_ENUM_CLASS(HomeTab, DEFAULT, SEARCH, FREE, NEW, FEATURE, RANKING)

struct HomePage {
    int tab;                // HomeTab, or HomeTabs::TAB in the renewed home
    std::string_view name;  // "Free" if the page's objects are "FreeContainer" and "FreeTab"
    std::string_view prefab;
    E_HomeLayoutType bannerType;  // the type of the banners above the tabs; {} for none

    // The header, the footer, and the controls over the page.
    std::string_view title = Message::HomeSceneName;
    SelectedFooterButtonType footerButton = SelectedFooterButtonType::HOME;
    bool hasTabs = true;
    bool hasIcons = true;  // the round buttons are shown
};
