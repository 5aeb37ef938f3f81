/*
 * Keeps the store's product data for the whole run: Load fills the table in batches, and Of reads
 * price texts from it without asking the store.
 */
#include "shell/purchases/store_prices.h"

#include "core/device/tc_purchase.h"
#include "shell/texts/message.h"

namespace {

constexpr std::size_t kMostAtOnce = 19;

RunState<Billing::Products> products;

}  // namespace

Task<> StorePrices::Load(std::vector<std::string> productIds) {
    using namespace Tacet::TcPurchase;
    // 40 products make batches of 19, 19 and 2; an empty list asks nothing.
    for (std::size_t from = 0; from < productIds.size(); from += kMostAtOnce) {
        const auto first = productIds.begin() + static_cast<std::ptrdiff_t>(from);
        const std::vector<std::string> batch(
            first, first + static_cast<std::ptrdiff_t>(std::min(kMostAtOnce, productIds.size() - from)));
        // Checked again for each batch, because other store calls may start while this task waits.
        co_await Until([] { return !IsBusy(); });
        const std::optional<Answer<Billing::Products>> answer = co_await GetProducts(batch, true);
        // The store won't answer further questions, either.
        if (answer && answer->status == PLUGIN_STATE_SILENT) co_return;
        // A failed batch is skipped, and its products stay unknown until a later Load.
        if (!answer || answer->status != PLUGIN_STATE_SUCCESS) continue;
        // emplace leaves an existing entry as it is.
        for (const auto& [id, product] : answer->value) products->emplace(id, product);
    }
}

std::string StorePrices::Of(const std::string& productId) {
    const auto product = products->find(productId);
    if (product == products->end()) return Message::ShopPriceNo;
    const Json::Value* price = product->second.if_contains("price");
    return price && price->is_string() ? std::string(price->get_string()) : Message::ShopPriceExc;
}
