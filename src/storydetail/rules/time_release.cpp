/*
 * Works out the waiting time from the server's two timestamps, turns it into text and keeps a
 * label up to date. TimeLeft describes the moment of the server's reply and doesn't shrink; the
 * running time comes from the caller or a Countdown.
 */
#include "storydetail/rules/time_release.h"

#include "core/net/cairn_config.h"
#include "platform/device/date_time.h"
#include "shell/texts/message.h"

std::optional<TimeRelease::Seconds> TimeRelease::TimeLeft(const TimeReleaseDto& release) {
    if (release.nextChapterId == 0) return {};
    // An empty time means open now, while a time that can't be parsed means no waiting time.
    if (release.nextReleaseTime.empty()) return Seconds(0);
    const auto opens = Dates::Parse(release.nextReleaseTime), now = Dates::Parse(release.nowTime);
    if (!opens || !now) return {};
    return *opens - *now;
}

std::string TimeRelease::TimeLeftText(const TimeReleaseDto& release, int limitType, Seconds left) {
    const char* ink = CairnConfig::LABEL_COLOR_NAVY;
    const auto told = TimeLeft(release);
    if (!told) return {};
    // The reply decides whether the chapter is open, not `left`: if `left` runs out first, the
    // text shows 00:00:00.
    if (told->count() <= 0) return fmt::format(Message::StoryRelease, ink);
    if (limitType == ChapterPlayLimitInfoDto::LIMIT_TYPE_AFTER_TIME)
        return fmt::format(Message::StoryRemaining, ink, FormatDuration(std::max(left, Seconds(0))));
    if (limitType != ChapterPlayLimitInfoDto::LIMIT_TYPE_FIXED_TIME) return {};
    // Parsing can't fail here, because a positive TimeLeft required the same string to parse. An
    // opening at 18:30 gives 18.
    const DateTime opens = *Dates::Parse(release.nextReleaseTime);
    const auto hour = std::chrono::duration_cast<std::chrono::hours>(opens.time_since_epoch()) % 24;
    return fmt::format(Message::StoryRemainingFixed, ink, hour.count());
}

std::string TimeRelease::FormatDuration(Seconds time) {
    // Hours aren't split into days: 93784 seconds give 26:03:04. Callers clamp negative times
    // beforehand.
    const auto seconds = time.count();
    return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

Task<> TimeRelease::CountDown(Ref<Label> label, Countdown left,
                              std::function<std::string(std::string)> text) {
    return Until([label, left, text = std::move(text)] {
        // Checks the label first, as it may disappear during the wait; the task then ends too.
        if (!label || left.IsOverForServer()) return true;
        label->SetText(text(FormatDuration(Seconds(std::max<std::int64_t>(0, left.SecondsLeft())))));
        return false;
    });
}
