// Popups that summarise a play in a gacha event. Each task ends when the reader closes its popup.
#pragma once

#include "gacha/data/gacha_play_dao.h"

namespace GachaResultPopups {

Task<> ShowAllItems(std::vector<GetItemInfoDto> items);  // lists all items of the play
// Shows a bonus that the reader gets for a certain number of items.
Task<> ShowBonus(GetPlayCountItemInfoDto bonus, bool isLast);  // `isLast`: with a button to the list of items

}  // namespace GachaResultPopups
