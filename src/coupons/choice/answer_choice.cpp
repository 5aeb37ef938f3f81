// Coupons for an answer within a story that costs hearts.
#include "coupons/coupon_choice_popup.h"
#include "coupons/coupons.h"
#include "coupons/texts.h"
#include "shell/popups/common_popup_manager.h"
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

// The list and the task that waits for it share this.
struct Choice {
    std::optional<int> coupon;
    bool isClosed = false;
};

Task<> AskWhetherToUse(Ref<CouponChoicePopup> list, std::shared_ptr<Choice> choice, std::string question,
                       int coupon) {
    const bool isSure = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No);
    if (!isSure || !list) co_return;
    choice->coupon = coupon;
    list->Close();
}

}  // namespace

Task<std::optional<int>> Coupons::AskForChoice(std::vector<SwCouponInfoDto> coupons, int hearts,
                                               bool isOnSale) {
    const auto choice = std::make_shared<Choice>();
    const auto list = std::make_shared<Ref<CouponChoicePopup>>();
    const auto close = [list] { (*list)->Close(); };
    const auto use = [=](int id) {
        const auto coupon = std::ranges::find(coupons, id, &SwCouponInfoDto::mGetItemId);
        (*list)->Start(AskWhetherToUse(*list, choice, QuestionOf(*coupon, hearts, isOnSale), id));
    };
    const auto without = [=] {
        choice->coupon = 0;
        close();
    };
    *list = CouponChoicePopup::Show({coupons.begin(), coupons.end()},
                                    {.use = use, .without = without, .back = close},
                                    [choice] { choice->isClosed = true; });
    while (*list && !choice->isClosed) co_await NextFrame{};
    co_return choice->coupon;
}
