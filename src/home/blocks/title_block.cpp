#include "home/blocks/title_block.h"

#include "doors/catalogue.h"
#include "home/blocks/taps.h"

void TitleBlock::OpenOnTap(Object& card, Json::Shared<MHomeLayoutBannerDto> entry, E_HomeLayoutType type) {
    auto* item = card.Add<HomeLayoutBannerItem>();
    item->Init(std::move(entry), type);
    card.Get<Button>()->tap.Add([this, item] {
        HomeTaps::CallTapJoy(*this, _homeLayoutDto, *item);
        Titles::OpenPage(item->Record<MHomeLayoutBannerDto>()->titleId);
    });
}
