// What the screens of the events have in common.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/object.h"

namespace GachaLook {

// The layout "Scene/Gacha/Meter": how much of a collection the reader has.
void ShowMeter(const Object& meter, int count, int all);
// The layout "Scene/Gacha/ItemIcon". Without a picture the empty frame stays.
void ShowIcon(const Object& icon, const std::string& url, GACHA_RATE rate);

}  // namespace GachaLook
