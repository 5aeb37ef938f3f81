// Bundles that are for sale: the first two, or a larger card if there is only one.

#include "home/blocks/block_parts.h"
#include "home/blocks/bundle_badge.h"
#include "home/blocks/taps.h"
#include "home/seemore/see_more.h"
#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

constexpr std::size_t kMost = 2;

class BundleContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override {
        const auto& table = MasterDao::MBundleDao();
        // A catalogue that isn't loaded counts as an empty list.
        const auto bundles = table ? table->GetDtoList() : MBundleDao::List();
        FillHeader(Host(), *content.layout);
        const bool isOnlyOne = bundles.size() == 1;
        Object& layout = *Host().Child(isOnlyOne ? "BundleBannerMono" : "BundleBannerTable");
        layout.SetShown(true);
        // The smaller of the two numbers keeps the index in range: one bundle gives one card, five
        // give two.
        for (std::size_t place = 0; place < std::min(kMost, bundles.size()); place++)
            CreateBanner(layout, bundles[place]);
        layout.Get<Grid>()->Reposition();
        if (bundles.size() > kMost) {
            // Copies both ids, because content ends with this coroutine and the tap comes later.
            ShowMoreLink(Host(), [id = content.layout->homeLayoutId, popupId = content.layout->popupId] {
                SeeMore::ShowSeeMoreBundlPopup(id, popupId);
            });
        }
        Get<Table>()->Reposition();
        co_return;
    }

private:
    void CreateBanner(Object& layout, const Json::Shared<MBundleDto>& bundle) {
        // Uses the template inside the chosen layout, so the same code fills the large card and
        // the small ones.
        Object& banner = *layout.First<Template>()->Make(&layout);
        banner.SetName(std::to_string(bundle->bundleId));
        SetText(banner, "Bundle", bundle->name);
        // The caption label is optional in a card's template, so it is looked up first.
        if (banner.Child("CaptionLabel")) SetText(banner, "CaptionLabel", bundle->caption);
        // The badge is a component of its own and follows later changes of the catalogue without
        // the block being filled again.
        banner.Add<BundleBadge>()->Show(bundle->bundleId);
        FadeInPicture(*banner.Child("Texture"), bundle->ImgUrl(), banner.Child("Loading"));
        auto* item = banner.Add<HomeLayoutBannerItem>();
        item->Init(bundle, E_HomeLayoutType::bundleLayoutType);
        // item is a component of the same banner as the button, so the pointer stays valid as long
        // as the banner can be tapped.
        banner.Get<Button>()->tap.Add([this, item, id = bundle->bundleId] {
            HomeTaps::CallTapJoy(*this, _homeLayoutDto, *item);
            Shop::ShowBundle(id);
        });
    }
};

const auto type = ComponentType<BundleContainer>("BundleContainer");

}  // namespace
