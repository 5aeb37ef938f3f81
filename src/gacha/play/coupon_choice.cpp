#include "gacha/play/coupon_choice.h"

#include "coupons/coupon_choice_popup.h"
#include "gacha/play/gacha_play_exchange_popup.h"
#include "gacha/play/hearts.h"
#include "state/user/user_dao.h"

namespace {

Task<> PlayWithout(Ref<CouponChoicePopup> list, GachaPlay play) {
    if (User().Heart() < play.hearts) {
        co_await GachaHearts::VisitShop(play.seriesId, play.hearts);
        co_return;  // to the coupons, whatever the reader has bought
    }
    list->Close();
    GachaPlayExchangePopup::Open(std::move(play));
}

}  // namespace

bool GachaCoupons::Ask(GachaPlay play) {
    using CouponDetailDao::COUPON_TYPE;
    const auto type = play.type == GACHA_TYPE::SINGLE ? COUPON_TYPE::GACHA : COUPON_TYPE::GACHA_REPEAT;
    std::vector<GachaCouponDto> coupons = gachaEvent->gachaCouponList;
    std::erase_if(coupons, [type](const GachaCouponDto& coupon) { return coupon.couponType != type; });
    if (coupons.empty()) return false;
    const auto list = std::make_shared<Ref<CouponChoicePopup>>();
    const auto use = [play, coupons](int id) {
        GachaPlay withCoupon = play;
        withCoupon.coupon = *std::ranges::find(coupons, id, &GachaCouponDto::mGetItemId);
        GachaPlayExchangePopup::Open(std::move(withCoupon));
    };
    const auto without = [list, play] { (*list)->Start(PlayWithout(*list, play)); };
    const auto back = [list] { (*list)->Close(); };
    *list = CouponChoicePopup::Show({coupons.begin(), coupons.end()},
                                    {.use = use, .without = without, .back = back});
    return true;
}
