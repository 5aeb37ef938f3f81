#include "sample/server/stories/wares.h"

namespace Sample {

namespace {

std::vector<Wares::Finder>& Kinds() {
    static std::vector<Wares::Finder> kinds;
    return kinds;
}

}  // namespace

Wares::Wares(Finder find) { Kinds().push_back(std::move(find)); }

std::optional<Ware> Wares::Find(Request& request, int item) {
    for (const Finder& find : Kinds())
        if (auto ware = find(request, item)) return ware;
    return std::nullopt;
}

bool Ware::Sell(Request& request) const {
    if (isOwned || price <= 0 || !Pay(request, Currency::Point, price, name, purpose)) return false;
    give();
    return true;
}

}  // namespace Sample
