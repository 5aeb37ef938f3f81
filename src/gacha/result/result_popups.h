// Popups that summarise a play in a gacha event. Each task ends when the reader closes its popup.
#pragma once

#include "gacha/data/gacha_play_dao.h"

namespace GachaResultPopups {

Task<> ShowAllItems(std::vector<GetItemInfoDto> items);
Task<> ShowBonus(GetPlayCountItemInfoDto bonus, bool isLast);  // `isLast`: with a button to the list of items

}  // namespace GachaResultPopups
