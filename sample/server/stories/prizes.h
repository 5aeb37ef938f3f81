// Stories that nobody sells or gives away: an event or a room brings them to readers who have earned them.
// Each feature says which are its own, and needs no other place:
//
//     const Prizes letters([](const Request& request, int story) -> std::optional<bool> {
//         if (story != kLetter) return std::nullopt;  // no prize of this kind
//         return HasWritten(request);                 // whether the reader has earned it
//     });
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct Prizes {
    using Finder = std::function<std::optional<bool>(const Request& request, int story)>;

    explicit Prizes(Finder find);
};

// Whether the reader may read it. Nothing: it is no prize, and offered to everybody.
std::optional<bool> PrizeOf(const Request& request, int story);

// Lists that lead to new stories show no others.
bool IsForEverybody(const Request& request, int story);

}  // namespace Sample
