#include "sample/server/stories/bundles.h"

#include "sample/records/numbers.h"
#include "sample/server/readers/room.h"
#include "sample/server/stories/wares.h"

namespace {

using namespace Sample;

void Give(Request& request, const Bundle::Part& part) {
    if (part.story != 0) return Own(request.user, Goods::Story, part.story);
    const auto thing = Room::FindThing(request, part.thing);
    if (thing && !Room::Has(request, *thing)) Room::Give(request, *thing);
}

int CostOf(const Request& request, const Bundle::Part& part, Share share) {
    if (const auto story = request.catalogue.FindStory(part.story)) return PriceOf(request, *story, share);
    const auto thing = Room::FindThing(request, part.thing);
    return thing && (share == Share::All || !Room::Has(request, *thing)) ? thing->price : 0;
}

int CostOf(const Request& request, const Bundle& bundle, Share share) {
    int point = 0;
    for (const Bundle::Part& part : bundle.parts) point += CostOf(request, part, share);
    return point;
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

int Bundle::Point(const Request& request) const { return CostOf(request, *this, Share::All); }
int Bundle::PointFor(const Request& request) const { return CostOf(request, *this, Share::Left); }

int Bundle::PriceFor(const Request& request) const {
    const int point = PointFor(request);
    return point == Point(request) ? point - off : point;
}

std::string Bundle::Label(const Request& request) const {
    const int saved = PointFor(request) - PriceFor(request);
    return saved > 0 ? fmt::format("セットで{}ptおトク", saved) : "";
}

int Bundle::ItemId() const { return Numbers::kBundleItems + id; }

std::vector<Bundle> Bundles(const Catalogue& catalogue) {
    return catalogue.Read<std::vector<Bundle>>("bundles");
}

}  // namespace Sample
