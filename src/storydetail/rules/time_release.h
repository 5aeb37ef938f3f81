// The waiting times between the chapters of a story, by the server's clock.
#pragma once

#include "platform/device/countdown.h"
#include "platform/ui/label.h"
#include "storydetail/data/chapters.h"

namespace TimeRelease {

using Seconds = std::chrono::seconds;

// The time until the next chapter opens; 0 or less if it is open. Nothing without a waiting time.
std::optional<Seconds> TimeLeft(const TimeReleaseDto& release);
// The popup's text for the time left. `limitType` is a ChapterPlayLimitInfoDto::LIMIT_TYPE.
std::string TimeLeftText(const TimeReleaseDto& release, int limitType, Seconds left);
std::string FormatDuration(Seconds time);  // "26:03:04"

// Shows the time left in a label until it is over. `text` makes the label's text from the time.
Task<> CountDown(Ref<Label> label, Countdown left, std::function<std::string(std::string)> text);

}  // namespace TimeRelease
