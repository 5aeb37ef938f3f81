// A thing for the room in a grid: the layout "Parts/ClosetCell".
#pragma once

#include "myroom/myroom.h"

class Object;

namespace ClosetCell {

void Fill(Object& cell, const ClosetItemDto& item, Room::TAB tab);

// All about it. Music can be heard before it is bought.
void ShowInfo(const ClosetItemDto& item, Room::TAB tab);

}  // namespace ClosetCell
