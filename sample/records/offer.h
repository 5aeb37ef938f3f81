// How a story is sold, as defined in the content files.
#pragma once

#include "core/json/record.h"
#include "platform/device/date_time.h"
#include "sample/records/id_ranges.h"

namespace Sample {

struct Offer : Json::Record {
    int storyId = Needed("story");
    int price = Optional("point");                    // price of the whole story; 0: not sold as a whole
    int regularPrice = Optional("before");            // price without the current sale; 0: no sale
    int trialChapters = Optional("trial");            // chapters to read before buying the whole story
    int chapterPrice = Optional("chapter_point");     // price of a chapter; 0: not sold by the chapter
    int freeChapters = Optional("free");              // free chapters of a story that is sold by the chapter
    int waitMinutes = Optional("wait_minutes");       // minutes to wait for the next chapter; 0: none
    int openingHour = Optional("opens_at");           // hour of the day at which the next chapter opens
    bool canOpenByVideo = Optional("video", AsFlag);  // a video opens a chapter until midnight
    bool isForMembers = Optional("members", AsFlag);  // free for readers with a plan

    bool IsSoldWhole() const { return price > 0; }
    int PriceWithoutSale() const { return std::max(price, regularPrice); }
    // For stories that are sold by the chapter: index of the first chapter that costs something.
    std::size_t FirstSoldIndex() const { return std::max({1, trialChapters, freeChapters}); }
    bool IsTimed() const { return waitMinutes > 0 || openingHour > 0; }  // readers wait for chapters
    // When a chapter opens if its wait starts at `now`.
    DateTime NextOpening(DateTime now) const;
    // The app's number for the kind of wait: 1 until an hour of the day, 2 for some minutes.
    int LimitType() const { return openingHour > 0 ? 1 : 2; }
};

// The price of a special ending, for readers who haven't earned it with their answers.
struct EndingOffer : Json::Record {
    int chapterId = Needed("chapter");
    int price = Needed("point");  // in points

    int ItemId() const { return IdRanges::kEndingItemOffset + chapterId; }
};

}  // namespace Sample
