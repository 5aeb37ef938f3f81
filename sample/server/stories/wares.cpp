/*
 * WareProvider's constructor registers a finder, and Find asks the finders in the order of
 * registration until one returns a ware, which Sell then charges for and hands over.
 */
#include "sample/server/stories/wares.h"

namespace Sample {

namespace {

// A static inside the function is created on first use, so providers that are globals in other
// files can register in whatever order those are initialized.
std::vector<WareProvider::Finder>& Kinds() {
    static std::vector<WareProvider::Finder> kinds;
    return kinds;
}

}  // namespace

WareProvider::WareProvider(Finder find) { Kinds().push_back(std::move(find)); }

std::optional<Ware> WareProvider::Find(Request& request, int item) {
    for (const Finder& find : Kinds())
        if (auto ware = find(request, item)) return ware;
    return std::nullopt;
}

bool Ware::Sell(Request& request) const {
    // Pay must stay last, so that nothing is charged for a ware that is owned or has no price.
    if (isOwned || price <= 0 || !Pay(request, Currency::Point, price, name, purpose)) return false;
    give();
    return true;
}

}  // namespace Sample
