/*
 * Fills a block with banners and follows their taps. Fill sets the header and calls ShowBanners,
 * which a derived block can override; ShowBanner then ties a picture, a record and a tap handler
 * to each place. On a tap, OnTapBanner takes the banner back from that record, and kind_ supplies
 * the log names and the limit for actions.
 */
#include "home/banners/banner_container.h"

#include "home/blocks/block_parts.h"
#include "home/blocks/taps.h"
#include "interfaces/home.h"
#include "platform/ui/button.h"
#include "platform/ui/lists/carousel.h"
#include "shell/calls/event_log.h"
#include "shell/widgets/banner_picture.h"

Task<> BannerContainer::Fill(HomeBlockContent content) {
    if (Host().Child("ContentHeader")) FillHeader(Host(), *content.layout);
    // An empty list ends here, so ShowBanners can count on at least one banner.
    if (content.banners.empty()) {
        ShowHeaderOnly(Host());
        co_return;
    }
    ShowBanners(content.banners);
    if (auto* table = Get<Table>()) table->Reposition();
}

void BannerContainer::ShowBanners(const MAnnounceBannerDao::List& banners) {
    Host().First<Carousel>()->Fill(
        banners.size(), [&](Object& cell, std::size_t entry) { ShowBanner(cell, banners[entry]); });
}

void BannerContainer::ShowBanner(Object& place, const Json::Shared<MAnnounceBannerDto>& banner) {
    LoadBannerPicture(place, banner->ImgUrl());
    auto* item = place.Add<HomeLayoutBannerItem>();
    item->Init(banner, kind_.type);
    place.Get<Button>()->tap.Add([this, item] { OnTapBanner(*item); });
}

void BannerContainer::OnTapBanner(const HomeLayoutBannerItem& item) {
    const auto banner = item.Record<MAnnounceBannerDto>();
    // The route and the tap are logged before the action is checked, so banners that open nothing
    // are logged too.
    EventLogDao::SetBannerRoute(kind_.blockLogName, banner->ImgUrl());
    HomeTaps::CallTapJoy(*this, _homeLayoutDto, item);
    // If a banner of a column opens a list, the header text of the banner's block is also the list's header.
    const int header = kind_.type == E_HomeLayoutType::imageAppealLayoutType ? banner->homeLayoutId : 0;
    if (banner->actionType <= kind_.lastSupportedAction)
        BannerActions::RunAction(*this, banner->actionType, banner->actionData, kind_.chapterRoute, header);
}
