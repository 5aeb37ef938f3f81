// Three kinds of blocks with banners: narrow banners, small banners that are shown several at once, and a
// column of wide banners.

#include "home/banners/banner_container.h"
#include "interfaces/home.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/calls/event_log_config.h"

namespace {

using namespace EventLogConfig;
using enum E_HomeLayoutType;

// The last value is the highest action that BannerContainer::OnTapBanner follows for this kind. A
// small banner with SEE_MORE, which comes after WEB_VIEW, therefore opens nothing.
constexpr BannerKind kSmall{smallBannerLayoutType, ROUTE_SMALL_ANNOUNCE_CONTAINER, ROUTE_BANNER,
                            BannerActions::WEB_VIEW};
constexpr BannerKind kMini{miniScrollBannerLayoutType, ROUTE_MINI_SCROLL_BANNER_CONTAINER, ROUTE_BANNER,
                           BannerActions::SEE_MORE};
constexpr BannerKind kAppeal{imageAppealLayoutType, ROUTE_IMAGE_APPEAL_CONTAINER, ROUTE_BANNER,
                             BannerActions::SEE_MORE};

// Passing the kind as a template argument gives each block a type with a default constructor,
// which can be registered by name alone. The argument is a reference, so a kind must have static
// storage, as the constants above do.
template <const BannerKind& kind>
class Banners : public BannerContainer {
public:
    Banners() : BannerContainer(kind) {}
};

class ImageAppealContainer : public Banners<kAppeal> {
protected:
    // Fills a table instead of a carousel, with one copy of the template per banner. Reposition
    // comes after the loop, when all copies are in place.
    void ShowBanners(const MAnnounceBannerDao::List& banners) override {
        auto& column = *Host().Child("BannerGrid")->Get<Table>();
        const auto* shape = column.Host().First<Template>();
        for (const auto& banner : banners) ShowBanner(*shape->Make(&column.Host()), banner);
        column.Reposition();
    }
};

const auto small = ComponentType<Banners<kSmall>>("SmallAnnounceContainer");
const auto mini = ComponentType<Banners<kMini>>("MiniScrollBannerContainer");
const auto appeal = ComponentType<ImageAppealContainer>("ImageAppealContainer");

}  // namespace
