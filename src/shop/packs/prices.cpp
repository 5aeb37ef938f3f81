#include "shop/packs/prices.h"

#include "shell/calls/call_overlay.h"
#include "shell/purchases/store_prices.h"
#include "shell/texts/message.h"
#include "shop/texts.h"

Task<> Prices::Load(std::vector<std::string> productIds) {
    CallOverlay overlay;
    overlay.Show();
    co_await StorePrices::Load(std::move(productIds));
}

std::string Prices::Text(const std::string& productId) {
    std::string price = StorePrices::Of(productId);
    if (price == Message::ShopPriceNo || price == Message::ShopPriceExc) return price;
    for (const std::string_view sign : {"￥", "¥"})
        if (price.starts_with(sign)) price.erase(0, sign.size());
    return Message::ShopPriceUnit + price;
}
