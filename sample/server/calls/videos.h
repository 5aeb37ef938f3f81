// Videos that readers watch for a reward. The app reports when one starts, and each gives one reward.
#pragma once

#include "sample/server/call.h"

namespace Sample {

// What readers watch a video for. ForStory, ForChapter: opens a chapter; ForBreak: shortens a character's
// break.
enum class VideoReward { ForRoulette = 1, ForStory, ForChapter, ForBreak };  // the app defines these numbers

// Marks the reward of a video as given. False if no video was started, or if its reward was already given.
// Then the call is refused.
[[nodiscard]] bool ClaimVideoReward(Request& request, VideoReward video);

}  // namespace Sample
