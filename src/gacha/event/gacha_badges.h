// What the reader has seen of the events: marks for something new go by it.
#pragma once

#include "platform/device/date_time.h"

struct GachaEventTopDto;

namespace GachaBadges {

void Note(int seriesId, const GachaEventTopDto& event);
void ClearFreePlayBadge();  // the footer has told of a free play, and the reader has come

bool IsNew(int seriesId);                                         // never opened while it ran
bool HasNewFreePlay(int seriesId, const std::string& startDate);  // since the reader was there

}  // namespace GachaBadges
