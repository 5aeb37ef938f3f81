/*
 * Offers those of the event's coupons that fit the kind of play, single or repeated. Both answers
 * lead to GachaPlayExchangePopup: a chosen coupon goes into a copy of the play, while playing
 * without one first requires enough hearts for the full price.
 */
#include "gacha/play/coupon_choice.h"

#include "gacha/play/gacha_play_exchange_popup.h"
#include "gacha/play/hearts.h"
#include "interfaces/coupons.h"
#include "shell/popups/common_popup_manager.h"
#include "state/user/user_dao.h"

namespace {

Task<> PlayWithout(Ref<Component> list, GachaPlay play) {
    if (User().Heart() < play.fullPrice) {
        co_await GachaHearts::OfferShop(play.eventId, play.fullPrice);
        co_return;  // the list of coupons stays open, even if the reader has bought hearts
    }
    CommonPopupManager::Close(list->Host());
    GachaPlayExchangePopup::Open(std::move(play));
}

}  // namespace

bool GachaCoupons::OfferCoupons(GachaPlay play) {
    using CouponDetailDao::COUPON_TYPE;
    const auto type = play.type == GACHA_TYPE::SINGLE ? COUPON_TYPE::GACHA : COUPON_TYPE::GACHA_REPEAT;
    std::vector<GachaCouponDto> coupons = gachaEvent->gachaCouponList;
    std::erase_if(coupons, [type](const GachaCouponDto& coupon) { return coupon.couponType != type; });
    if (coupons.empty()) return false;
    const auto use = [play, coupons](Component&, int id) {
        GachaPlay withCoupon = play;
        // The lambda holds its own copy of the coupons because it runs after OfferCoupons has
        // returned. The id must be the mGetItemId of one of them.
        withCoupon.coupon = *std::ranges::find(coupons, id, &GachaCouponDto::mGetItemId);
        GachaPlayExchangePopup::Open(std::move(withCoupon));
    };
    const auto without = [play](Component& list) { list.Start(PlayWithout(&list, play)); };
    Coupons::Choose({coupons.begin(), coupons.end()},
                    {.onCouponChosen = use, .onNoCoupon = without, .canGoBack = true});
    return true;
}
