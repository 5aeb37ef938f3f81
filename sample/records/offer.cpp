/*
 * Computes when a chapter opens; an opening hour outranks waitMinutes, and exactly at that hour
 * tomorrow's is taken.
 */
#include "sample/records/offer.h"

namespace Sample {

DateTime Offer::NextOpening(DateTime now) const {
    if (openingHour == 0) return now + std::chrono::minutes(waitMinutes);
    const DateTime today = std::chrono::floor<std::chrono::days>(now) + std::chrono::hours(openingHour);
    return today > now ? today : today + std::chrono::days(1);
}

}  // namespace Sample
