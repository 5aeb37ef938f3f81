// What the events ask of the reader's album. Each is bound there (platform/at_start.h); while nobody binds
// it, what leads to it is hidden.
#pragma once

#include "platform/run_state.h"

struct RoomScreens {
    std::function<void(std::string url, bool canSave)> ShowPicture;
    std::function<void(std::string file, std::function<void()> closed)> PlayMusic;
};
inline RunState<RoomScreens> roomScreens;
