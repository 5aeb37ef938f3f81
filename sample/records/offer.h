// How a story is sold, as defined in the content files.
#pragma once

#include "core/json/record.h"
#include "platform/device/date_time.h"
#include "sample/records/id_ranges.h"

namespace Sample {

struct Offer : Json::Record {
    int story = Needed("story");
    int point = Optional("point");    // for the whole story; 0: it is only sold by the chapter, or not at all
    int before = Optional("before");  // the regular price during a sale; 0: no sale
    int trial = Optional("trial");    // number of chapters that can be read before buying
    int chapterPoint = Optional("chapter_point");
    int free = Optional("free");                      // number of chapters that cost nothing
    int waitMinutes = Optional("wait_minutes");       // until the next chapter opens, if `opensAt` is 0
    int opensAt = Optional("opens_at");               // hour of the day at which the next chapter opens
    bool isForVideo = Optional("video", AsFlag);      // watching a video opens a chapter for a day
    bool isForMembers = Optional("members", AsFlag);  // free for readers with a plan

    bool IsSoldWhole() const { return point > 0; }
    int PointWithoutSale() const { return std::max(point, before); }
    // Index of the first chapter that costs something.
    std::size_t FirstSold() const { return std::max({1, trial, free}); }
    bool IsTimed() const { return waitMinutes > 0 || opensAt > 0; }  // chapters open over time
    DateTime NextOpening(DateTime now) const;
    // The app's number for how the next chapter opens: 1 at an hour of the day, 2 after some minutes.
    int LimitType() const { return opensAt > 0 ? 1 : 2; }
};

// The price of a special ending, for readers who haven't earned it with their answers.
struct Ending : Json::Record {
    int chapter = Needed("chapter");
    int point = Needed("point");

    int ItemId() const { return IdRanges::kEndingItems + chapter; }
};

}  // namespace Sample
