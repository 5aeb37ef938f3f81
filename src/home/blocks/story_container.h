// A strip of jackets: up to six stories, which slide sideways and come to rest at a jacket. What other strips
// do otherwise they override.
#pragma once

#include "home/blocks/story_block.h"

class StoryContainer : public StoryBlock {
public:
    static constexpr std::size_t MaxDisplayCount = 6;

    Task<> Fill(HomeBlockContent content) override;

protected:
    virtual MHomeLayoutBannerDao::List Entries(const HomeBlockContent& content) const;
    virtual std::size_t MostBanners() const { return MaxDisplayCount; }
    virtual E_HomeLayoutType TapType() const { return E_HomeLayoutType::storyLayoutType; }  // for the log
    virtual void FillBanner(Object& banner, const Json::Shared<MHomeLayoutBannerDto>& entry,
                            const ListedStory& story);
    // Of all these entries; the strip shows the first of them.
    virtual void OfferWholeList(const HomeBlockContent& content);
    virtual void LeaveOut() { LeaveHeader(Host()); }  // there are no stories
};
