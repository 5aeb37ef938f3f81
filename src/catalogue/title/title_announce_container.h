// The banners of a title, at the top of its page.
#pragma once

#include "platform/scene/component.h"
#include "state/master/title_pages.h"

class TitleAnnounceContainer : public Component {
public:
    using Banners = MTitleAnnounceBannerDao::List;

    bool ShowBanners();  // of the open title; false where it has none

    // The one for new readers goes to the beginning or to the end. Of several the last counts.
    static Banners BannerSort(Banners banners, bool isTutorialFirst);

private:
    void OnTapBanner(const MTitleAnnounceBannerDto& banner);
    void Follow(const MTitleAnnounceBannerDto& banner);
};
