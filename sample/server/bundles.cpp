/*
 * Prices bundles for one reader and sells them for points. Owned stories drop out of the price:
 * with parts of 300 and 200, `off` at 100 and the first part owned, 200 - 100 = 100 is left.
 * Ownership is judged before the sale, so a bundle that `off` makes free isn't taken for an owned
 * one.
 */
#include "sample/server/bundles.h"

#include "sample/server/wares.h"

namespace Sample {

int Bundle::PointFor(const User& user) const {
    int point = 0;
    for (const Part& part : stories)
        if (!Owns(user, Goods::Story, part.story)) point += part.point;
    return point;
}

int Bundle::PriceFor(const User& user) const { return std::max(0, PointFor(user) - off); }

int Bundle::ItemId() const {
    constexpr int kBundleItems = 3'000'000;
    return kBundleItems + id;
}

std::vector<Bundle> Bundles(const Catalogue& catalogue) {
    return catalogue.Read<std::vector<Bundle>>("bundles");
}

static const Wares wares([](Request& request, int item) -> std::optional<Ware> {
    const auto bundles = Bundles(request.catalogue);
    const auto found = std::ranges::find(bundles, item, &Bundle::ItemId);
    if (found == bundles.end()) return std::nullopt;
    // `stories` is copied because `bundles` ends with this function; `request` is only referenced
    // and must outlive `give`.
    return Ware{.name = found->name,
                .price = found->PriceFor(request.user),
                .isOwned = found->PointFor(request.user) == 0,
                .give = [&request, stories = found->stories] {
                    for (const Bundle::Part& part : stories) Own(request.user, Goods::Story, part.story);
                }};
});

}  // namespace Sample
