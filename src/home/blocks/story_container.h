// A row of up to six stories that scrolls sideways and snaps to the covers. Subclasses change the details.
#pragma once

#include "home/blocks/story_block.h"

class StoryContainer : public StoryBlock {
public:
    static constexpr std::size_t MaxDisplayCount = 6;

    Task<> Fill(HomeBlockContent content) override;

protected:
    virtual MHomeLayoutBannerDao::List Entries(const HomeBlockContent& content) const;
    virtual std::size_t MaxBanners() const { return MaxDisplayCount; }
    virtual E_HomeLayoutType TapType() const { return E_HomeLayoutType::storyLayoutType; }  // for the log
    // Shows the story on its card.
    virtual void FillBanner(Object& banner, const Json::Shared<MHomeLayoutBannerDto>& entry,
                            const ListedStory& story);
    // Adds a link to the list of all entries, unless there are only a few.
    virtual void AddLinkToAll(const HomeBlockContent& content);
    virtual void OnNoStories() { ShowHeaderOnly(Host()); }  // called if there is no story to show
};
