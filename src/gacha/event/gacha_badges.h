// Remembers which gacha events and free plays the reader has seen, to put a badge on new ones.
#pragma once

#include "platform/device/date_time.h"

struct GachaEventTopDto;

namespace GachaBadges {

void MarkSeen(int eventId, const GachaEventTopDto& event);  // removes the event's badges
void ClearFreePlayBadge();                                  // removes the footer's badge for a free play

bool IsNew(int eventId);  // true if the reader hasn't opened the event while it was running
// True if the reader hasn't seen this free play yet.
bool HasNewFreePlay(int eventId, const std::string& startDate);

}  // namespace GachaBadges
