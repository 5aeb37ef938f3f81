// Chapters that open over time: how the next one stands, and its release for points.
#pragma once

#include "core/json/record.h"
#include "platform/device/countdown.h"
#include "platform/scene/task.h"

struct TimeReleaseStoryInfoDto : Json::Record {
    enum class Status { lack_of_pt, can_release, relased, error = 9 };

    int check_result = Optional("check_result");
    std::string chapter_name = Optional("chapter_name", AsText);
    int exchange_point = Optional("exchange_point");              // what its release costs now
    std::string release_time = Optional("release_time", AsText);  // an hour, or what is left: see limit_type
    int next_chapter_id = Optional("next_chapter_id");            // that the release opens
    int next_scenario_id = Optional("next_scenario_id");          // where it is open already
    int m_gstory_id = Optional("m_gstory_id");
    int limit_type = Optional("limit_type");              // as in ChapterPlayLimitInfoDto
    int is_chapter_limit = Optional("is_chapter_limit");  // 0: the whole story opens bit by bit
    Countdown left;                                       // counts TimeLeft from the answer on

    Status State() const { return ToStatus(check_result); }
    static Status ToStatus(int number);
    bool IsAtFixedHour() const;
    std::string Hour() const { return release_time.substr(0, release_time.find(':')); }
    std::chrono::seconds TimeLeft() const { return Dates::ReadDuration(release_time); }
};

namespace TimeReleaseStoryInfoDao {
// Nothing where the server hasn't answered: then nothing can be offered.
Task<std::optional<TimeReleaseStoryInfoDto>> Using(int chapterId);
}  // namespace TimeReleaseStoryInfoDao

struct TimeReleaseRequestDto {
    TimeReleaseStoryInfoDto::Status exchange_result{};  // can_release and relased: it is open now
    int scenario_id = 0;                                // to start
    bool IsReleased() const;
};

namespace TimeReleaseRequestDao {
// Pays what the reader has read. Nothing where nothing was taken: it may cost something else by now.
Task<std::optional<TimeReleaseRequestDto>> Using(int chapterId, int price);
}  // namespace TimeReleaseRequestDao
