// A row of up to six stories that scrolls sideways and snaps to the covers. Subclasses change the details.
#pragma once

#include "home/blocks/story_block.h"

class StoryContainer : public StoryBlock {
public:
    static constexpr std::size_t MaxDisplayCount = 6;  // usual maximum number of stories in the row

    Task<> Fill(HomeBlockContent content) override;

protected:
    // The block's stories. Fill shows the first MaxBanners of them.
    virtual MHomeLayoutBannerDao::List Entries(const HomeBlockContent& content) const;
    // The maximum number of stories in the row.
    virtual std::size_t MaxBanners() const { return MaxDisplayCount; }
    // The cards' type in the log of taps.
    virtual E_HomeLayoutType TapType() const { return E_HomeLayoutType::storyLayoutType; }
    // Shows the story on its card.
    virtual void FillBanner(Object& banner, const Json::Shared<MHomeLayoutBannerDto>& entry,
                            const ListedStory& story);
    // Adds a link to the list of all entries, unless there are only a few.
    virtual void AddLinkToAll(const HomeBlockContent& content);
    virtual void OnNoStories() { ShowHeaderOnly(Host()); }  // called if there is no story to show
};
