/*
 * Sells bundles by pricing and giving their parts one by one. The ware provider looks up the
 * bundle for an item number, asks the price functions what this reader pays, and returns a
 * callback that hands over the parts. Those functions all build on the CostOf sums, taken once
 * over all parts and once over the missing ones.
 */
#include "sample/server/stories/bundles.h"

#include "sample/server/stories/room.h"
#include "sample/server/stories/wares.h"

namespace {

using namespace Sample;

void Give(Request& request, const Bundle::Part& part) {
    if (part.storyId != 0) return SetOwned(request.user, Goods::Story, part.storyId);
    // Items that the reader already has are skipped, since a partly owned bundle can still be
    // bought for its missing parts.
    const auto roomItem = Room::FindRoomItem(request, part.roomItemId);
    if (roomItem && !Room::HasItem(request, *roomItem)) Room::GiveItem(request, *roomItem);
}

int CostOf(const Request& request, const Bundle::Part& part, PriceScope scope) {
    if (const auto story = request.catalogue.FindStory(part.storyId)) return PriceOf(request, *story, scope);
    const auto roomItem = Room::FindRoomItem(request, part.roomItemId);
    return roomItem && (scope == PriceScope::All || !Room::HasItem(request, *roomItem)) ? roomItem->price : 0;
}

int CostOf(const Request& request, const Bundle& bundle, PriceScope scope) {
    int point = 0;
    for (const Bundle::Part& part : bundle.parts) point += CostOf(request, part, scope);
    return point;
}

const WareProvider wares([](Request& request, int item) -> std::optional<Ware> {
    const auto& bundles = Bundles(request.catalogue);
    const auto found = std::ranges::find(bundles, item, &Bundle::ItemId);
    if (found == bundles.end()) return std::nullopt;
    return Ware{.name = found->name,
                .price = PriceForReader(request, *found),
                .isOwned = PriceOfMissingParts(request, *found) == 0,
                .purpose = PaymentPurpose::Reading,
                .give = [&request, parts = found->parts] {
                    // Runs on its own copy of the parts but on a reference to the request, so it
                    // must be called while the request exists.
                    for (const Bundle::Part& part : parts) Give(request, part);
                }};
});

}  // namespace

namespace Sample {

int SumOfParts(const Request& request, const Bundle& bundle) {
    return CostOf(request, bundle, PriceScope::All);
}
int PriceOfMissingParts(const Request& request, const Bundle& bundle) {
    return CostOf(request, bundle, PriceScope::NotOwned);
}

int PriceForReader(const Request& request, const Bundle& bundle) {
    const int point = PriceOfMissingParts(request, bundle);
    // The discount needs the missing parts to cost as much as all of them. With parts of 300 and
    // 200 and a discount of 100, a reader without either pays 400, and one who owns the first pays
    // the full 200.
    return point == SumOfParts(request, bundle) ? point - bundle.discount : point;
}

std::string SavingsLabel(const Request& request, const Bundle& bundle) {
    const int saved = PriceOfMissingParts(request, bundle) - PriceForReader(request, bundle);
    return saved > 0 ? fmt::format("セットで{}ptおトク", saved) : "";
}

const std::vector<Bundle>& Bundles(const Catalogue& catalogue) {
    return catalogue.Read<std::vector<Bundle>>("bundles");
}

}  // namespace Sample
