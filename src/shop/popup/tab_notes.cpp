// The marks on the shop's tabs: for a sale, and to advertise plans.
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/date_time.h"
#include "shell/widgets/fill.h"
#include "shop/data/shop_dao.h"
#include "shop/packs/pack_list.h"
#include "shop/popup/shop_popup.h"
#include "state/user/user_dao.h"

namespace {

// Key under which the app stores the month in which the reader last hid the mark, by opening the plans' tab.
// Its "{0}" isn't a placeholder: the key is the same in all months.
constexpr const char* kMonthKey = PrefsDataKey::SHOP_SUBSCRIBE_TAB_BALLOON;

std::string Month() {
    const auto now = Dates::Parse(User().nowDateTime);
    return now ? Dates::Format("{0}", *now) : "";
}

}  // namespace

// Shows the marks. The plans' tab has one while there is an offer for the first month. Otherwise, if the
// server wants to advertise plans, the mark appears each month until the reader has opened the tab.
void ShopPopup::ShowTabMarks() {
    const Object& strip = tabs->Host();
    SetShown(strip, "Sale", scroll->Host().Child("PointContainer")->Get<PackList>()->HasSale());
    SetShown(strip, "HeartSale", scroll->Host().Child("HeartContainer")->Get<PackList>()->HasSale());
    Object& appeal = *strip.Child("SubscribeAppeal");
    const ShopDao& shop = ShopDao::Data();
    appeal.SetShown(shop.subscribeBeginnerItemInfo ||
                    (shop.subscribeBalloonFlag && Tacet::TcPermanentData::GetData(kMonthKey) != Month()));
}

void ShopPopup::HidePlansMark() {
    Object& appeal = *tabs->Host().Child("SubscribeAppeal");
    if (!appeal.IsShown()) return;
    appeal.SetShown(false);
    Tacet::TcPermanentData::SetData(kMonthKey, Month());
}
