// The home's large banners: above the tabs, on the feature tab, and as a block.

#include "core/net/encrypt_utility.h"
#include "core/storage/tc_permanent_data.h"
#include "home/banners/advertisements.h"
#include "home/banners/banner_container.h"
#include "home/screen/home_screen.h"
#include "home/texts.h"
#include "interfaces/home.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/carousel.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kSlowly = 9.5f;  // seconds for which a banner is shown above the tabs of the new home screen

bool IsOddKmopUid() {
    using namespace Tacet::TcPermanentData;
    const std::string id = EncryptUtility::Decode(GetData(KEY::UID)).value_or("");
    return !id.empty() && id.back() % 2 != 0;  // a digit is odd if its character code is odd
}

struct Cell {
    Json::Shared<MAnnounceBannerDto> banner;  // null for an advertisement
    const Advertisement* advertisement = nullptr;
};

// Inserts advertisements in the second, the third and the last place. Only readers with a passport account
// see the advertisement in the second place.
std::vector<Cell> Arrange(const MAnnounceBannerDao::List& banners, bool hasAdvertisements) {
    std::vector<Cell> cells;
    const auto add = [&](const Advertisement& advertisement) {
        if (hasAdvertisements && advertisement) cells.push_back({nullptr, &advertisement});
    };
    const HomeAdvDao& all = HomeAdvertisements();
    for (const auto& banner : banners) {
        cells.push_back({banner});
        if (cells.size() == 1 && User().tesseraJoinFlag) add(all.flickTessera);
        if (cells.size() == 2) add(all.flickSecond);
    }
    add(all.flickFirst);
    return cells;
}

class AnnounceContainer : public BannerContainer {
public:
    AnnounceContainer()
        : BannerContainer(
              {E_HomeLayoutType::bannerLayoutType, EventLogConfig::ROUTE_ANNOUNCE_CONTAINER,
               EventLogConfig::ROUTE_ANNOUNCE_CONTAINER,
               HomeScreen::IsRenewed() ? BannerActions::PROMOTION_SUMMARY : BannerActions::GACHA_EVENT}) {}

    Task<> Fill(HomeBlockContent content) override {
        if (content.place == BannerPlace::AboveTabs && HomeScreen::IsRenewed())
            Host().First<Carousel>()->SetInterval(kSlowly);
        // On the new home screen, only the feature tab's carousel has advertisements.
        hasAdvertisements_ = !HomeScreen::IsRenewed() || content.place == BannerPlace::FeatureTab;
        return BannerContainer::Fill(std::move(content));
    }

protected:
    void ShowBanners(const MAnnounceBannerDao::List& banners) override {
        const std::vector<Cell> cells = Arrange(banners, hasAdvertisements_);
        Host().First<Carousel>()->Fill(cells.size(), [&](Object& object, std::size_t entry) {
            const Cell& cell = cells[entry];
            if (cell.banner)
                ShowBanner(object, cell.banner);
            else
                ShowAdvertisement(object, *cell.advertisement, _homeLayoutDto);
        });
    }

    void OnTapBanner(const HomeLayoutBannerItem& item) override {
        const auto banner = item.Record<MAnnounceBannerDto>();
        if (banner->abtestId != 0) SendTabBannerInfo(*banner);
        BannerContainer::OnTapBanner(item);
    }

private:
    // Logs which picture of an A/B test was tapped.
    void SendTabBannerInfo(const MAnnounceBannerDto& banner) {
        const std::string line =
            fmt::format(Message::TapABtestHomeAnnounceBanner, IsOddKmopUid() ? "another" : "normal",
                        banner.abtestId, banner.ImgFileNameForCount());
        Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::ABTEST, 0));
    }

    bool hasAdvertisements_ = false;
};

const auto type = ComponentType<AnnounceContainer>("AnnounceContainer");

}  // namespace
