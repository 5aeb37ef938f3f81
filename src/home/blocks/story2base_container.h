// Stories in two columns: up to six of them or, below a header of another block, twenty.
#pragma once

#include "home/blocks/story_block.h"

class Story2BaseContainer : public StoryBlock {
public:
    Task<> Fill(HomeBlockContent content) override;

protected:
    HomeTaps::Route Route() const override { return FreeRoute(); }

private:
    void AddCard(const Json::Shared<MHomeLayoutBannerDto>& entry, const ListedStory& story, int layoutType);
};
