// Campaigns: readers who read enough chapters of a title get an item.
#pragma once

#include "sample/records/campaign.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

// The campaign's first and last second, such as "2026-12-24 23:59:59". They depend on the reader's first day.
std::string StartFor(const Request& request, const Campaign& campaign);
std::string EndFor(const Request& request, const Campaign& campaign);
bool IsRunning(const Request& request, const Campaign& campaign);
const std::vector<Campaign>& Campaigns(const Request& request);

// The date on which the reader got the campaign's item; empty if they haven't. Chapters count even if they
// were read before the campaign began, but not after it has ended.
std::string DateOfItem(const Request& request, const Campaign& campaign);
int ChaptersLeft(const Request& request, const Campaign& campaign);  // 0: the reader has the item

// Key in the user's state: item that is sent by post -> its address, with the address's number ("num") and
// the date on which the reader first entered one ("date").
inline constexpr char kMailed[] = "mailed";

}  // namespace Sample
