// A strip of jackets: up to six stories, which slide sideways and come to rest at a jacket.
#pragma once

#include "home/blocks/block_parts.h"

class StoryContainer : public IHomeBanner {
public:
    static constexpr std::size_t MaxDisplayCount = 6;

    Task<> Fill(HomeBlockContent content) override;

private:
    void CreateBanner(Json::Shared<MHomeLayoutBannerDto> entry, const ListedStory& story);

    std::string headerLabel;  // also the route to the stories
};
