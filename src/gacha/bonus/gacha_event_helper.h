// An offer for readers without a monthly plan: if they join one, they get free plays of the gacha event,
// which means random items. After a play, the server may ask for the offer. The app then shows it once, at
// the next good moment: for example when the reader closes an item.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/task.h"

namespace GachaEventHelper {

void RequestOffer();  // lets the offer open at the next good moment

// Opens the offer, if it is due, instead of the screen that the reader wanted. Returns true if it has. The
// next tap opens that screen.
bool TryShowOffer(int gachaSeriesId);

// Opens the offer, if it is due. Call it when the reader has closed an item's details.
void ShowBonusChancePopupItemClose(int gachaSeriesId, bool isOwned, GACHA_ITEM_TYPE itemType);
// Opens the offer, if it is due, when the reader returns from a story that was one of the event's items. Call
// it when an event's screen starts.
Task<> ShowBonusChancePopupSceneStart(int gachaSeriesId);

}  // namespace GachaEventHelper
