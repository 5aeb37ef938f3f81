/*
 * Makes a title's card report a tap and then open the title's page, with the id from the item
 * stored on the card.
 */
#include "home/blocks/title_block.h"

#include "home/blocks/taps.h"
#include "interfaces/catalogue.h"

void TitleBlock::OpenOnTap(Object& card, Json::Shared<MHomeLayoutBannerDto> entry, E_HomeLayoutType type) {
    auto* item = card.Add<HomeLayoutBannerItem>();
    item->Init(std::move(entry), type);
    card.Get<Button>()->tap.Add([this, item] {
        HomeTaps::CallTapJoy(*this, _homeLayoutDto, *item);
        Titles::OpenPage(item->Record<MHomeLayoutBannerDto>()->titleId);
    });
}
