// A thing for the room in a grid: the layout "Parts/ClosetCell".
#pragma once

#include "myroom/myroom.h"

class Object;

namespace ClosetCell {

// `music` plays again after a piece from the cell has been heard.
void Fill(Object& cell, const ClosetItemDto& item, Room::TAB tab, const std::string& music = {});

// All about it. Music can be heard before it is bought.
void ShowInfo(const ClosetItemDto& item, Room::TAB tab, const std::string& music = {});

}  // namespace ClosetCell
