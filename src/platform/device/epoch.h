// A clock that no journey and no summer time moves: for how long something has lasted.
#pragma once

namespace Dates {

std::chrono::seconds SinceEpoch();  // since 1970; follows SetNow

}  // namespace Dates
