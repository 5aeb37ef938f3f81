// Coupons for an answer within a story that costs hearts.
#include "coupons/coupon_choice_popup.h"
#include "coupons/coupons.h"
#include "coupons/texts.h"
#include "shell/popups/closing.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

// What the coupon takes off is taken from the price without a sale.
std::string QuestionOf(const SwCouponInfoDto& coupon, int hearts, bool isOnSale) {
    const int price = std::max(0, hearts - coupon.discountPoint);
    return fmt::format(
        fmt::runtime(isOnSale ? Message::CouponUseCheckMessageWithSale : Message::CouponUseCheckMessage),
        coupon.name, price, User().Heart());
}

Task<> AskWhetherToUse(Ref<CouponChoicePopup> list, Choice<std::optional<int>> choice, std::string question,
                       int coupon) {
    const bool isSure = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No);
    if (!isSure || !list) co_return;
    choice.Set(coupon);
    list->Close();
}

}  // namespace

Task<std::optional<int>> Coupons::AskForChoice(std::vector<SwCouponInfoDto> coupons, int hearts,
                                               bool isOnSale) {
    const Choice<std::optional<int>> choice;
    const auto list = std::make_shared<Ref<CouponChoicePopup>>();
    const auto close = [list] { (*list)->Close(); };
    const auto use = [=](int id) {
        const auto coupon = std::ranges::find(coupons, id, &SwCouponInfoDto::mGetItemId);
        (*list)->Start(AskWhetherToUse(*list, choice, QuestionOf(*coupon, hearts, isOnSale), id));
    };
    const auto without = [=] {
        choice.Set(0);
        close();
    };
    *list = CouponChoicePopup::Show({coupons.begin(), coupons.end()},
                                    {.use = use, .without = without, .back = close}, choice.Note());
    co_return co_await choice.Wait();
}
