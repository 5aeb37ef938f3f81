/*
 * Fills the room's carousel with banners and handles taps on them. setBanner gives each cell its
 * picture and a tap action that leads to OnTapBanner, which records the route, runs the action if
 * the room supports it, and sends a tap log.
 */
#include "myroom/banners/my_room_announce_container.h"

#include "core/device/tc_plugin.h"
#include "interfaces/home.h"
#include "myroom/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/carousel.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/widgets/banner_picture.h"

namespace {

// The room's banners support fewer actions than those on the home.
bool IsKnown(int action) {
    using namespace BannerActions;
    // Only these two are excluded, so a new action number counts as known and reaches RunAction.
    return action != SEE_MORE && action != PROMOTION_SUMMARY;
}

}  // namespace

void MyRoomAnnounceContainer::setBanner(const std::vector<BannerListDto>& banners) {
    // Without banners the whole container disappears, and the carousel is filled with 0 entries.
    Host().SetShown(!banners.empty());
    Host().First<Carousel>()->Fill(banners.size(), [&](Object& cell, std::size_t entry) {
        LoadBannerPicture(cell, banners[entry].ImgUrl());
        // Each action keeps its own copy of the banner, because the caller's list may be gone at
        // the time of the tap.
        cell.Get<Button>()->tap.Add([this, banner = banners[entry]] { OnTapBanner(banner); });
    });
}

void MyRoomAnnounceContainer::OnTapBanner(const BannerListDto& banner) {
    EventLogDao::SetBannerRoute(EventLogConfig::ROUTE_MY_ROOM_ANNOUNCE_CONTAINER, banner.ImgUrl());
    if (IsKnown(banner.type))
        BannerActions::RunAction(*this, banner.type, banner.data, EventLogConfig::ROUTE_BANNER);
    // The tap is logged even if the room doesn't support the banner's action.
    const std::string line = fmt::format(Message::TapMyRoomBanner, 0, 0, 0, "", banner.bannerId, "",
                                         Tacet::TcPlugin::GetPlatformID(), 0);
    Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG, 0));
}

static const auto type = ComponentType<MyRoomAnnounceContainer>("MyRoomAnnounceContainer");
