// The base of the blocks whose cards open stories.
#pragma once

#include "home/blocks/block_parts.h"
#include "home/blocks/taps.h"

class StoryBlock : public IHomeBanner {
protected:
    // A tap on `card` opens the popup of the entry's story.
    void OpenOnTap(Object& card, Json::Shared<MHomeLayoutBannerDto> entry,
                   E_HomeLayoutType type = E_HomeLayoutType::storyLayoutType);
    virtual HomeTaps::Route Route() const { return headerLabel; }  // from here to a story's popup
    // The way from blocks that also stand on the free tab.
    HomeTaps::Route FreeRoute() const;

    std::string headerLabel;
};

bool HasStories(const MHomeLayoutBannerDao::List& entries);  // that the catalogue knows
// Entries of stories that the server names by their ids alone.
MHomeLayoutBannerDao::List EntriesOf(const std::vector<int>& stories);
// The stories that the reader has opened, the latest first: what a block named "Recommend" shows.
MHomeLayoutBannerDao::List EntriesOf(const HomeBlockContent& content);
