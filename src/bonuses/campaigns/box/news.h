// Finds out what is new in the present box, by comparing the server's dates with those that the reader has
// seen. Dates are compared as texts; an empty one counts as the oldest.
#pragma once

namespace PresentNews {

// True if `date` is later than the date that was stored under `seenKey`.
bool IsNew(const std::string& date, std::string_view seenKey);
void MarkSeen(std::string_view seenKey, const std::string& date);
std::string KeyOfTitle(int titleId);  // key under which the date of the title's newest item is stored

bool IsAnythingNew();  // true if there are new entries since the box was last opened
bool HasNewCoupon();

}  // namespace PresentNews
