// The base class of blocks whose cards open stories.
#pragma once

#include "home/blocks/block_parts.h"
#include "home/blocks/taps.h"

class StoryBlock : public IHomeBanner {
protected:
    void OpenOnTap(Object& card, Json::Shared<MHomeLayoutBannerDto> entry,
                   E_HomeLayoutType type = E_HomeLayoutType::storyLayoutType);
    virtual HomeTaps::Route LoggedRoute() const { return headerLabel; }
    // The route for blocks that several tabs have: on the Free tab, a name for the whole tab; elsewhere, the
    // block's header.
    HomeTaps::Route LoggedRouteForTab() const;

    std::string headerLabel;
};

bool HasStories(const MHomeLayoutBannerDao::List& entries);  // whether the catalogue has any of these stories
// Makes entries for stories of which the server only sends the ids.
MHomeLayoutBannerDao::List EntriesOf(const std::vector<int>& stories);
// The entries that a block shows: its own or, if its name is "Recommend", the stories that the reader has
// opened, the latest first.
MHomeLayoutBannerDao::List EntriesOf(const HomeBlockContent& content);
