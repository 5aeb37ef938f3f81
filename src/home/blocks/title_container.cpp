// Up to two titles, side by side.

#include "home/blocks/title_block.h"
#include "home/blocks/title_parts.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "state/master/master_dao.h"

namespace {

constexpr std::size_t kMost = 2;

class TitleContainer : public TitleBlock {
public:
    Task<> Fill(HomeBlockContent content) override {
        FillHeader(Host(), *content.layout);
        Grid& grid = *Host().First<Grid>();
        // Looks at the first two entries only. If one of their titles is unknown, no later entry
        // moves up: with the first unknown, the block shows just the second.
        for (std::size_t place = 0; place < std::min(kMost, content.entries.size()); ++place) {
            const auto& entry = content.entries[place];
            const auto title = MasterDao::MTitleDao()->GetDto(entry->titleId);
            if (title) CreateBanner2(place, entry, *title);
        }
        // Without a card there is nothing to lay out, and the link isn't added either, however
        // many entries there are.
        if (grid.Host().ChildCount() == 0) {
            ShowHeaderOnly(Host());
            co_return;
        }
        grid.Reposition();
        // Counts the entries, so three of them give a link even if only one card was made.
        if (content.entries.size() > kMost) ShowMoreLink(Host(), content);
        Get<Table>()->Reposition();
    }

private:
    void CreateBanner2(std::size_t place, const Json::Shared<MHomeLayoutBannerDto>& entry,
                       const MTitleDto& title) {
        Object& banner = *Host().First<Template>()->Make(&Host().First<Grid>()->Host());
        // Named by the place in the block, so a lone second title is still "2".
        banner.SetName(std::to_string(place + 1));
        ShowTitlePicture(banner, title);
        OpenOnTap(banner, entry, E_HomeLayoutType::titleLayoutType);
    }
};

const auto type = ComponentType<TitleContainer>("TitleContainer");

}  // namespace
