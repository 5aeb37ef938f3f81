// Parts that the screens of gacha events share.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/object.h"

namespace GachaLook {

// Fills the layout "Scene/Gacha/Meter", which shows how many items of an event the reader has.
void ShowMeter(const Object& meter, int count, int all);
// Fills the layout "Scene/Gacha/ItemIcon". Without a picture, its frame stays empty.
void ShowIcon(const Object& icon, const std::string& url, GACHA_RATE rate);

}  // namespace GachaLook
