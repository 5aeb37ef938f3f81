// The music of the events, from the server into the cache and on.
#pragma once

#include "platform/scene/task.h"

namespace GachaMusic {

// `path`: of the content server; what follows a "?" isn't part of the name. It goes on until another scene
// ends it. Nothing plays for readers who want no music in their room.
Task<> Play(std::string path);

std::string OfEvent(int seriesId);  // empty where it isn't known

}  // namespace GachaMusic
