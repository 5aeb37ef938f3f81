// The base of the home's blocks of banners: pictures that lead somewhere.
#pragma once

#include "home/screen/layout/i_home_banner.h"

// In what the blocks differ.
struct BannerKind {
    E_HomeLayoutType type;
    const char* route;       // to its banners, for the event log
    const char* storyRoute;  // from them into a chapter
    int lastAction;          // BannerActions::Action; higher ones do nothing here
};

class BannerContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override;

protected:
    explicit BannerContainer(const BannerKind& kind) : kind_(kind) {}

    virtual void ShowBanners(const MAnnounceBannerDao::List& banners);  // in the block's carousel
    void ShowBanner(Object& place, const Json::Shared<MAnnounceBannerDto>& banner);
    virtual void OnTapBanner(const HomeLayoutBannerItem& item);

private:
    BannerKind kind_;
};
