// After a play the server may want to offer readers without a monthly plan a bonus of their room. It comes
// when they leave the event's screens or have looked at what they got, once for each time that the server
// asks.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/task.h"

namespace GachaEventHelper {

void Arm();  // the server has asked for it

// True: the offer has opened in the place of what the reader has tapped. The next tap goes where it leads.
bool TryShowOffer(int gachaSeriesId);

void ShowBonusChancePopupItemClose(int gachaSeriesId, bool isOwned, GACHA_ITEM_TYPE itemType);
// For readers who come back from a story that was an item.
Task<> ShowBonusChancePopupSceneStart(int gachaSeriesId);

}  // namespace GachaEventHelper
