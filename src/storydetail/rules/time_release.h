// The waits between the chapters of a story that opens bit by bit. The server's clock counts, not the
// device's.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/label.h"
#include "storydetail/data/chapters.h"

namespace TimeRelease {

using Seconds = std::chrono::seconds;

// Until the next chapter opens: 0 or less once it has. None where nothing is waited for.
std::optional<Seconds> TimeLeft(const TimeReleaseDto& release);
// What the popup says of it when so much is left. `limitType` as in ChapterPlayLimitInfoDto.
std::string Text(const TimeReleaseDto& release, int limitType, Seconds left);
std::string Clock(Seconds time);  // "26:03:04"

// Writes what is left of the time into a label, second by second, until it is over.
Task<> CountDown(Ref<Label> label, Countdown left, std::function<std::string(std::string)> text);

}  // namespace TimeRelease
