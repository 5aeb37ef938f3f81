// How stories are sold, as the content files tell of it.
#pragma once

#include "core/json/record.h"
#include "platform/device/date_time.h"
#include "sample/records/id_ranges.h"

namespace Sample {

struct Offer : Json::Record {
    int story = Needed("story");
    int point = Optional("point");    // for all of it; 0: it isn't sold whole
    int before = Optional("before");  // ... outside the sale; 0 where there is none, or no longer
    int trial = Optional("trial");    // so many chapters can be read before
    int chapterPoint = Optional("chapter_point");
    int free = Optional("free");                      // so many chapters cost nothing
    int waitMinutes = Optional("wait_minutes");       // until the next one opens, or
    int opensAt = Optional("opens_at");               // the hour at which one opens each day
    bool isForVideo = Optional("video", AsFlag);      // a chapter also opens for a day to those who watch one
    bool isForMembers = Optional("members", AsFlag);  // readers with a plan read on for nothing

    bool IsSoldWhole() const { return point > 0; }
    int PointWithoutSale() const { return std::max(point, before); }
    std::size_t FirstSold() const { return std::max({1, trial, free}); }  // chapter, from 0
    bool IsTimed() const { return waitMinutes > 0 || opensAt > 0; }
    DateTime NextOpening(DateTime now) const;
    // At an hour, or after a time, as the app numbers it.
    int LimitType() const { return opensAt > 0 ? 1 : 2; }
};

// A special ending, for readers who haven't earned it.
struct Ending : Json::Record {
    int chapter = Needed("chapter");
    int point = Needed("point");

    int ItemId() const { return IdRanges::kEndingItems + chapter; }
};

}  // namespace Sample
