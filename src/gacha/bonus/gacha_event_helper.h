// Offers readers without a monthly plan free plays of the event for joining one, if the server has asked for
// this after a play. The offer opens when they leave the event's screens or close an item, once for each
// request.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/task.h"

namespace GachaEventHelper {

void RequestOffer();  // call it when the server asks for the offer

// True if the offer has opened instead of the screen that the reader wanted. The next tap opens that screen.
bool TryShowOffer(int gachaSeriesId);

// For readers who close an item's details.
void ShowBonusChancePopupItemClose(int gachaSeriesId, bool isOwned, GACHA_ITEM_TYPE itemType);
// For readers who return from a story that was one of the event's items.
Task<> ShowBonusChancePopupSceneStart(int gachaSeriesId);

}  // namespace GachaEventHelper
