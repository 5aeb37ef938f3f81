// Videos that readers watch for a reward. The app reports when one starts, and each gives one reward.
#pragma once

#include "sample/server/call.h"

namespace Sample {

enum class Video { ForWheel = 1, ForStory, ForChapter, ForBreak };  // the app defines these numbers

// False if no video was started, or if its reward was already given. Then the call is refused.
[[nodiscard]] bool TakeReward(Request& request, Video video);

}  // namespace Sample
