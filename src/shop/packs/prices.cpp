/*
 * Loads store prices behind an overlay and gives yen prices a uniform sign.
 */
#include "shop/packs/prices.h"

#include "shell/calls/call_overlay.h"
#include "shell/purchases/store_prices.h"
#include "shop/texts.h"

Task<> Prices::Load(std::vector<std::string> productIds) {
    CallOverlay overlay;
    overlay.Show();
    co_await StorePrices::Load(std::move(productIds));
}

std::string Prices::Text(const std::string& productId) {
    const std::string price = StorePrices::Of(productId);
    std::string_view amount = price;
    for (const std::string_view sign : {"￥", "¥"})
        if (amount.starts_with(sign)) amount.remove_prefix(sign.size());
    // Only digits, commas and points may remain for a price to count as yen: "￥1,200" passes,
    // while "$4.99" is returned unchanged.
    const bool isYen = amount.find_first_not_of("0123456789,.") == amount.npos;
    return isYen ? fmt::format("{}{}", Message::ShopPriceUnit, amount) : price;
}
