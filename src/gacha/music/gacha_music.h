// Plays the music of the gacha events, downloaded from the server.
#pragma once

#include "platform/scene/task.h"

namespace GachaMusic {

// Plays the music at this path on the content server, until another scene stops it. Anything after "?" isn't
// part of the file name. Does nothing if the reader has turned off the music in their room.
Task<> Play(std::string path);

std::string PathOfEventMusic(int eventId);  // empty if the event isn't loaded

}  // namespace GachaMusic
