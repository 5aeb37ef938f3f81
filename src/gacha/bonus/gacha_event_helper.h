// Offers a monthly plan to readers without one, because it includes free plays of the gacha event. After a
// play, the server may request the offer. The app then shows it once, at the next opportunity, for example
// when the reader closes an item.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/task.h"

namespace GachaEventHelper {

void RequestOffer();  // shows the offer at the next opportunity

// Opens the offer if it is due, and returns true. Call it before a tap opens another screen; if it returns
// true, don't open that screen.
bool TryShowOffer(int gachaSeriesId);

// Opens the offer, if it is due. Call it when the reader has closed an item's details.
void ShowBonusChancePopupItemClose(int gachaSeriesId, bool isOwned, GACHA_ITEM_TYPE itemType);
// Opens the offer, if it is due, when the reader returns from a story that was one of the event's items. Call
// it when an event's screen starts.
Task<> ShowBonusChancePopupSceneStart(int gachaSeriesId);

}  // namespace GachaEventHelper
