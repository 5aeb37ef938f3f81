/*
 * Collects the finders that features register and asks them in turn until one recognises the
 * story.
 */
#include "sample/server/stories/prizes.h"

namespace Sample {

namespace {

// A local static, so that it already exists when a PrizeProvider in another file registers during
// static initialization.
std::vector<PrizeProvider::Finder>& Kinds() {
    static std::vector<PrizeProvider::Finder> kinds;
    return kinds;
}

}  // namespace

PrizeProvider::PrizeProvider(Finder find) { Kinds().push_back(std::move(find)); }

std::optional<bool> IsPrizeEarned(const Request& request, int story) {
    for (const PrizeProvider::Finder& find : Kinds())
        if (const auto isEarned = find(request, story)) return isEarned;
    return std::nullopt;
}

bool IsForEverybody(const Request& request, int story) { return !IsPrizeEarned(request, story); }

}  // namespace Sample
