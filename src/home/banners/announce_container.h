// The home's large banners: above the tabs, on the feature tab, and as a block.
#pragma once

#include "home/banners/banner_container.h"

class AnnounceContainer : public BannerContainer {
public:
    AnnounceContainer();

    Task<> Fill(HomeBlockContent content) override;

protected:
    void ShowBanners(const MAnnounceBannerDao::List& banners) override;
    void OnTapBanner(const HomeLayoutBannerItem& item) override;

private:
    void SendTabBannerInfo(const MAnnounceBannerDto& banner);

    bool hasAdvertisements_ = false;
};
