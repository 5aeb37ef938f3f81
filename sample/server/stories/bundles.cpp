#include "sample/server/stories/bundles.h"

#include "sample/server/readers/room.h"
#include "sample/server/stories/wares.h"

namespace {

using namespace Sample;

bool Has(const Request& request, const Bundle::Part& part) {
    if (part.story != 0) return Owns(request.user, Goods::Story, part.story);
    const auto thing = Room::FindThing(request, part.thing);
    return thing && Room::Has(request, *thing);
}

void Give(Request& request, const Bundle::Part& part) {
    if (Has(request, part)) return;
    if (part.story != 0) return Own(request.user, Goods::Story, part.story);
    if (const auto thing = Room::FindThing(request, part.thing)) Room::Give(request, *thing);
}

const Wares wares([](Request& request, int item) -> std::optional<Ware> {
    const auto bundles = Bundles(request.catalogue);
    const auto found = std::ranges::find(bundles, item, &Bundle::ItemId);
    if (found == bundles.end()) return std::nullopt;
    return Ware{.name = found->name,
                .price = found->PriceFor(request),
                .isOwned = found->PointFor(request) == 0,
                .use = For::Reading,
                .give = [&request, parts = found->parts] {
                    for (const Bundle::Part& part : parts) Give(request, part);
                }};
});

}  // namespace

namespace Sample {

int Bundle::Point() const {
    int point = 0;
    for (const Part& part : parts) point += part.point;
    return point;
}

int Bundle::PointFor(const Request& request) const {
    int point = 0;
    for (const Part& part : parts)
        if (!Has(request, part)) point += part.point;
    return point;
}

int Bundle::PriceFor(const Request& request) const { return std::max(0, PointFor(request) - off); }

int Bundle::ItemId() const {
    constexpr int kBundleItems = 3'000'000;
    return kBundleItems + id;
}

std::vector<Bundle> Bundles(const Catalogue& catalogue) {
    return catalogue.Read<std::vector<Bundle>>("bundles");
}

}  // namespace Sample
