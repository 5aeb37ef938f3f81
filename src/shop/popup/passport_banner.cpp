#include "shop/popup/passport_banner.h"

#include "interfaces/home.h"
#include "platform/ui/panel.h"
#include "shop/popup/shop_header.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kRoom = 84;  // height that the banner takes, in layout units

void MoveDown(Object& object, float way) {
    object.SetPosition(object.Position().x, object.Position().y - way);
}

// Lowers the list's upper edge. The lower edge keeps its position.
void Shorten(Object& list) {
    auto* panel = list.Get<Panel>();
    panel->SetClipSize(panel->ClipSize() - Vec2(0, kRoom));
    MoveDown(list, kRoom / 2);
    for (Object* content : list.Children()) MoveDown(*content, kRoom / 2);
}

}  // namespace

void ShowPassportBanner(const Object& menu) {
    Object& banner = *menu.First<ShopHeader>()->Host().Child("TesseraBanner");
    if (!User().tesseraJoinFlag || !Home::ShowShopBanner(banner)) return;
    for (const char* tabs : {"ShopTab", "HistoryTab"}) MoveDown(*menu.Child(tabs), kRoom);
    for (const char* list : {"ShopScroll", "HistoryScroll"}) Shorten(*menu.Child(list));
}
