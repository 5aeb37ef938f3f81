// The waits between the chapters of a story that opens bit by bit. The server's clock counts, not the
// device's.
#pragma once

#include "storydetail/data/chapters.h"

namespace TimeRelease {

using Seconds = std::chrono::seconds;

// Until the next chapter opens: 0 or less once it has. None where nothing is waited for.
std::optional<Seconds> TimeLeft(const TimeReleaseDto& release);
// What the popup says of it, so many seconds after the server's answer. `limitType` as in
// ChapterPlayLimitInfoDto.
std::string Text(const TimeReleaseDto& release, int limitType, Seconds since);
std::string Clock(Seconds time);  // "26:03:04"

}  // namespace TimeRelease
