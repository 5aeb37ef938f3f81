// The base class of the home's banner blocks. A tap on a banner opens a page, a story or a list.
#pragma once

#include "home/screen/layout/i_home_banner.h"

// The differences between the kinds of banner blocks.
struct BannerKind {
    E_HomeLayoutType type;  // type of the block, for the log of taps
    const char* blockLogName;
    const char* chapterRoute;  // logged as the route to a chapter that a banner starts
    int lastSupportedAction;   // banners with a higher BannerActions::Action open nothing
};

class BannerContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override;

protected:
    explicit BannerContainer(const BannerKind& kind) : kind_(kind) {}

    virtual void ShowBanners(const MAnnounceBannerDao::List& banners);
    void ShowBanner(Object& place, const Json::Shared<MAnnounceBannerDto>& banner);
    virtual void OnTapBanner(const HomeLayoutBannerItem& item);

private:
    BannerKind kind_;
};
