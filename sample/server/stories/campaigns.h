// Campaigns: a reader of enough chapters of a title gets an item of it.
#pragma once

#include "sample/records/campaign.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

std::string StartFor(const Request& request, const Campaign& campaign);
std::string EndFor(const Request& request, const Campaign& campaign);
bool IsRunning(const Request& request, const Campaign& campaign);
const std::vector<Campaign>& Campaigns(const Request& request);

// When the reader got the item; empty while they haven't. Chapters from before the campaign count from its
// start on, later ones only until its end.
std::string DateOfItem(const Request& request, const Campaign& campaign);
int ChaptersLeft(const Request& request, const Campaign& campaign);  // 0: the item is theirs

// Part of the state, of what goes by post: item -> date, number of the address, texts.
inline constexpr char kMailed[] = "mailed";

}  // namespace Sample
