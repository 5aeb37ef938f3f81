// Parts that the screens of gacha events share.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/object.h"

namespace GachaWidgets {

// Shows how many items of an event the reader has, in the layout "Scene/Gacha/Meter".
void ShowMeter(const Object& meter, int count, int all);
// Shows an item's picture and rarity, in the layout "Scene/Gacha/ItemIcon". Without a picture, the frame
// stays empty.
void ShowIcon(const Object& icon, const std::string& url, GACHA_RATE rate);

}  // namespace GachaWidgets
