// Items that the server sells for points, except the stories and chapters of offers.h. Each feature registers
// its own, and no other file needs a change:
//
//     const WareProvider candies([](Request& request, int item) -> std::optional<Ware> {
//         if (item != kCandies) return std::nullopt;
//         return Ware{.name = "キャンディー", .price = 30, .give = [&request] { … }};
//     });
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

// An item with its price for this reader.
struct Ware {
    std::string name;
    int price = 0;
    bool isOwned = false;  // true: can't be bought again
    PaymentPurpose purpose = PaymentPurpose::Anything;
    std::function<void()> give;  // hands over the item, after the payment

    bool Sell(Request& request) const;  // takes the price and gives the item; false if that isn't possible
};

struct WareProvider {
    // `item`: the id under which it is sold.
    // Returns the item for this reader; nothing if it is another feature's item.
    using Finder = std::function<std::optional<Ware>(Request& request, int item)>;

    explicit WareProvider(Finder find);
    static std::optional<Ware> Find(Request& request, int item);  // asks all features for the item
};

}  // namespace Sample
