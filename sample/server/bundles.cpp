#include "sample/server/bundles.h"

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

std::optional<Bundle> FindBundle(const Catalogue& catalogue, int itemId) {
    for (Bundle& bundle : Bundles(catalogue))
        if (bundle.ItemId() == itemId) return std::move(bundle);
    return std::nullopt;
}

}  // namespace Sample
