// Plays the music of the events, downloaded from the server.
#pragma once

#include "platform/scene/task.h"

namespace GachaMusic {

// `path` is a path on the content server; anything after "?" isn't part of the file name. Plays until another
// scene stops it. Does nothing if the reader has turned off the music in their room.
Task<> Play(std::string path);

std::string OfEvent(int seriesId);  // empty if the event isn't loaded

}  // namespace GachaMusic
