// Lets the reader use a coupon when an answer in a story costs hearts.
#include "coupons/texts.h"
#include "interfaces/coupons.h"
#include "platform/scene/component.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

// `hearts` is the price without the sale, because coupons don't reduce a sale price.
std::string QuestionOf(const SwCouponInfoDto& coupon, int hearts, bool isOnSale) {
    // A discount above the price makes the answer free: 3 hearts with a discount of 5 cost 0, not
    // -2.
    const int price = std::max(0, hearts - coupon.discountPoint);
    return fmt::format(
        fmt::runtime(isOnSale ? Message::CouponUseCheckMessageWithSale : Message::CouponUseCheckMessage),
        coupon.name, price, User().Heart());
}

Task<> AskWhetherToUse(Ref<Component> list, Choice<std::optional<int>> choice, std::string question,
                       int coupon) {
    const bool isSure = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No,
                                                         MessagePopup::DelayedButton::Left);
    // After "No", the list stays open for another choice. The list may also have gone while the
    // question was shown, and then its reference is empty.
    if (!isSure || !list) co_return;
    // Sets the coupon before closing the list, because closing also calls the callback of this
    // choice.
    choice.Set(coupon);
    CommonPopupManager::Close(list->Host());
}

}  // namespace

// Returns the id of the chosen coupon, 0 if the reader wants to answer without one, or nothing if
// the list closes without a choice.
Task<std::optional<int>> Coupons::OfferForAnswer(std::vector<SwCouponInfoDto> coupons, int hearts,
                                                 bool isOnSale) {
    const Choice<std::optional<int>> choice;
    const auto use = [=](Component& list, int id) {
        // The id comes from a row that was made from these same coupons, so the search finds it.
        const auto coupon = std::ranges::find(coupons, id, &SwCouponInfoDto::mGetItemId);
        list.Start(AskWhetherToUse(&list, choice, QuestionOf(*coupon, hearts, isOnSale), id));
    };
    const auto without = [choice](Component& list) {
        choice.Set(0);
        CommonPopupManager::Close(list.Host());
    };
    Choose({coupons.begin(), coupons.end()},
           {.onCouponChosen = use, .onNoCoupon = without, .canGoBack = true}, choice.AsCallback());
    co_return co_await choice.Wait();
}
