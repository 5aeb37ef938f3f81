/*
 * Guards purchases with the monthly limit, and records those that succeed. AgeVerify::Check must
 * have stored the limit in SessionData before Buy is called.
 */
#include "shop/checkout/checkout.h"

#include "core/storage/session_data.h"
#include "shell/popups/common_popup_manager.h"
#include "shop/checkout/purchase_events.h"
#include "shop/data/shop_dao.h"
#include "shop/texts.h"

using Purchases::Result;

bool Checkout::CheckMonthlyLimit(int price) {
    const std::int64_t limit = SessionData::Get<int>(SessionDataKey::MONTH_PAYMENT_LIMIT);
    const std::int64_t total = ShopDao::Data().monthTotalPayment;
    // The sum is 64-bit because an adult's limit is the largest int. With 4500 spent and a limit
    // of 5000, a price of 1000 is refused and the message offers 500.
    if (total + price <= limit) return true;
    CommonPopupManager::ShowSmallPopupMessage(
        fmt::format(Message::ShopAgeConfirm, total, std::max<std::int64_t>(0, limit - total)));
    return false;
}

Task<Result> Checkout::Buy(std::string productId, int price, Report report) {
    if (!CheckMonthlyLimit(price)) co_return Result::NONE;
    const Result result = co_await Purchases::Buy(productId);
    if (result == Result::NORMAL) {
        // Counts the payment at once, so that the next check includes it without loading the shop
        // again.
        ShopDao::AddPayment(price);
        report == Report::Usual ? PurchaseEvents::Send(productId) : PurchaseEvents::SendCustomPlan(productId);
    }
    co_return result;
}

Task<Result> Checkout::DeliverPaidPurchase(std::string productId) {
    const Result result = co_await Purchases::DeliverPaid(productId);
    if (result == Result::NORMAL) PurchaseEvents::Send(productId);
    co_return result;
}
