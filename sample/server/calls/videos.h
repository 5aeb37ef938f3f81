// Videos that the reader watches for a reward. The app tells of each when it begins; its reward comes once.
#pragma once

#include "sample/server/call.h"

namespace Sample {

enum class Video { ForWheel = 1, ForStory, ForChapter, ForBreak };  // numbered as in the app

// False, and the call is refused: none has begun, or its reward was given.
[[nodiscard]] bool TakeReward(Request& request, Video video);

}  // namespace Sample
