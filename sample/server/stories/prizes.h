// Stories that readers can only win in an event or earn in the room. Each feature registers its own, and no
// other file needs a change:
//
//     const PrizeProvider letters([](const Request& request, int story) -> std::optional<bool> {
//         if (story != kLetter) return std::nullopt;  // no prize of this kind
//         return HasWritten(request);                 // whether the reader has earned it
//     });
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct PrizeProvider {
    // Returns whether the reader has earned the story; nothing if it isn't such a prize.
    using Finder = std::function<std::optional<bool>(const Request& request, int story)>;

    explicit PrizeProvider(Finder find);
};

// Returns nothing if the story isn't a prize.
std::optional<bool> IsPrizeEarned(const Request& request, int story);

// False if the story is a prize, which not every reader gets. Lists that recommend stories leave prizes out.
bool IsForEverybody(const Request& request, int story);

}  // namespace Sample
