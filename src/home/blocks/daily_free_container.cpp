// The characters who give the reader a free chapter each day, in a column.

#include "home/blocks/block_parts.h"
#include "home/blocks/taps.h"
#include "home/data/home_free_layout_dao.h"
#include "interfaces/dailyfree.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/page_dots.h"
#include "shared/home/home_dao.h"
#include "shell/popups/grow_sheet.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {

class DailyFreeContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override {
        const auto& daily = HomeData().dailyFree;
        // Missing data and an empty list both remove the block, so at least one character exists
        // below.
        if (!daily || daily->dailyFreeList.empty()) {
            Host().Destroy();
            co_return;
        }
        FillHeader(Host(), *content.layout);
        SetShown(Host(), "HelpButton", !HomeFreeData().dailyFreeHelpUrl.empty());
        for (const DailyFreeListDto& character : daily->dailyFreeList) CreateBanner(character);
        auto* dots = Host().First<PageDots>();
        // The dots get one position per character and start at the first.
        dots->SetCount(static_cast<int>(daily->dailyFreeList.size()));
        dots->Show(0);
        // Hides the object around the dots if there is just one character, as there is nothing to
        // page through.
        dots->Host().Parent()->SetShown(daily->dailyFreeList.size() > 1);
        // The inner table is arranged before the block's own, so that the outer one works with its
        // final size.
        Host().Child("BannerGrid")->Get<Table>()->Reposition();
        Get<Table>()->Reposition();
    }

    // Reads the address at the tap, so it opens the one in the current data.
    void OnHelpButton() { WebPages::Open(HomeFreeData().dailyFreeHelpUrl); }

private:
    void CreateBanner(const DailyFreeListDto& character) {
        Object& grid = *Host().Child("BannerGrid");
        Object& banner = *Host().First<Template>()->Make(&grid);
        // The count already includes the new banner: with three children, its name is "2".
        banner.SetName(std::to_string(grid.ChildCount() - 1));
        Object& picture = *banner.Child("Texture");
        FadeInFramedPicture(picture, picture, character.ImgUrl(), banner.Child("Loading"), GrowToPicture);
        SetText(banner, "Name", character.name);
        // The picture depends on the character's update flag. The name label is passed where other
        // calls pass their loading object.
        FadeInPicture(*banner.Child("TextureConfirm"),
                      HomeFreeData().GetDailyFreeMeetImage(character.isCharaUpdateFlag),
                      banner.Child("Name"));
        auto* item = banner.Add<HomeLayoutBannerItem>();
        // The list holds plain values, but the item needs a shared record. The copy also keeps the
        // banner independent of the home's data, which may be replaced while it is shown.
        item->Init(Json::Shared<DailyFreeListDto>(std::make_shared<const DailyFreeListDto>(character)),
                   E_HomeLayoutType::dailyFreeLayoutType);
        banner.Get<Button>()->tap.Add([this, item] { OnTapBanner(*item); });
    }

    // Takes the id from the item's own record, because the reference that CreateBanner received
    // isn't kept.
    void OnTapBanner(const HomeLayoutBannerItem& item) {
        HomeTaps::CallTapJoy(*this, _homeLayoutDto, item);
        DailyFree::Show(item.Record<DailyFreeListDto>()->dailyFreeId);
    }
};

const auto type = ComponentType<DailyFreeContainer>("DailyFreeContainer")
                      .Method("OnHelpButton", &DailyFreeContainer::OnHelpButton);

}  // namespace
