// A row of up to six stories that scrolls sideways and snaps to the covers. Subclasses change the details.
#pragma once

#include "home/blocks/story_block.h"

class StoryContainer : public StoryBlock {
public:
    static constexpr std::size_t MaxDisplayCount = 6;

    Task<> Fill(HomeBlockContent content) override;

protected:
    // The block's stories. Fill shows the first MaxBanners of them.
    virtual MHomeLayoutBannerDao::List Entries(const HomeBlockContent& content) const;
    virtual std::size_t MaxBanners() const { return MaxDisplayCount; }
    // The cards' type in the log of taps.
    virtual E_HomeLayoutType TapType() const { return E_HomeLayoutType::storyLayoutType; }
    virtual void FillBanner(Object& banner, const Json::Shared<MHomeLayoutBannerDto>& entry,
                            const ListedStory& story);
    virtual void AddLinkToAll(const HomeBlockContent& content);  // unless there are only a few stories
    virtual void OnNoStories() { ShowHeaderOnly(Host()); }
};
