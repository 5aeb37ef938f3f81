// Requests for chapters that open over time: the state of the next chapter, and its early release for points.
#pragma once

#include "core/json/record.h"
#include "platform/device/countdown.h"
#include "platform/scene/task.h"

// The state of a chapter that opens over time.
struct TimeReleaseStoryInfoDto : Json::Record {
    // lack_of_pt: too few points. can_release: can be opened for points. relased: already open.
    enum class Status { lack_of_pt, can_release, relased, error = 9 };

    int check_result = Optional("check_result");  // whether the chapter can be opened: a Status
    std::string chapter_name = Optional("chapter_name", AsText);
    int exchange_point = Optional("exchange_point");  // current price, in points, for opening the chapter now
    // When the chapter opens: an hour if IsAtFixedHour(), or else the time left.
    std::string release_time = Optional("release_time", AsText);
    int next_chapter_id = Optional("next_chapter_id");  // the chapter that is released
    // Id with which the chapter is started, if it is open.
    int next_scenario_id = Optional("next_scenario_id");
    int m_gstory_id = Optional("m_gstory_id");
    int limit_type = Optional("limit_type");  // when the chapter opens: a ChapterPlayLimitInfoDto::LIMIT_TYPE
    // Not 0: the waiting time is for this chapter, not for the whole story.
    int is_chapter_limit = Optional("is_chapter_limit");
    Countdown countdown;  // time until the chapter opens; not valid if IsAtFixedHour()

    Status State() const { return ToStatus(check_result); }
    static Status ToStatus(int number);  // `error` if unknown
    bool IsAtFixedHour() const;          // opens at a fixed hour, not after a waiting time
    // The hour at which the chapter opens, if IsAtFixedHour().
    std::string Hour() const { return release_time.substr(0, release_time.find(':')); }
    // The waiting time that was left when the server replied. Not valid if IsAtFixedHour().
    std::chrono::seconds TimeLeft() const { return Dates::ParseDuration(release_time); }
};

namespace TimeReleaseStoryInfoDao {
// Returns nothing if the request fails.
Task<std::optional<TimeReleaseStoryInfoDto>> Using(int chapterId);
}  // namespace TimeReleaseStoryInfoDao

// The server's reply to the request that opens a chapter early.
struct TimeReleaseRequestDto {
    TimeReleaseStoryInfoDto::Status exchange_result{};  // whether the chapter was opened, or why not
    int scenario_id = 0;
    bool IsReleased() const;
};

namespace TimeReleaseRequestDao {
// Pays the price that the reader has agreed to. Returns nothing if nothing was paid, such as after a change
// of the price.
Task<std::optional<TimeReleaseRequestDto>> Using(int chapterId, int price);
}  // namespace TimeReleaseRequestDao
