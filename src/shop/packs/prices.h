// Prices as the shop shows them.
#pragma once

#include "shell/purchases/store_prices.h"
#include "shell/texts/message.h"
#include "shop/texts.h"

namespace Prices {

// "¥480": stores write the sign in two ways. What stands for an unknown price has none.
inline std::string Text(const std::string& productId) {
    std::string price = StorePrices::Of(productId);
    if (price == Message::ShopPriceNo || price == Message::ShopPriceExc) return price;
    for (const std::string_view sign : {"￥", "¥"})
        if (price.starts_with(sign)) price.erase(0, sign.size());
    return Message::ShopPriceUnit + price;
}

}  // namespace Prices
