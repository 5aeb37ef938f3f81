// The banners at the top of a title's page.
#pragma once

#include "platform/scene/component.h"
#include "state/master/title_pages.h"

class TitleAnnounceContainer : public Component {
public:
    using Banners = MTitleAnnounceBannerDao::List;

    bool ShowBanners();  // shows the open title's banners; returns false if it has none

    // Moves the tutorial banner to the start or to the end. If there are several tutorial banners, only the
    // last one stays.
    static Banners BannerSort(Banners banners, bool isTutorialFirst);

private:
    void OnTapBanner(const MTitleAnnounceBannerDto& banner);
    void OpenBannerTarget(const MTitleAnnounceBannerDto& banner);
};
