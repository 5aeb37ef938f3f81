// A thing for the room in a grid: the layout "Parts/ClosetCell".
#pragma once

#include "myroom/myroom.h"

class Object;

namespace ClosetCell {

// `bgm`: the screen's own music, which begins again when another piece has been heard.
void Fill(Object& cell, const ClosetItemDto& item, Room::TAB tab, const std::string& bgm = "");

// All about it. Music can be heard before it is bought.
void ShowInfo(const ClosetItemDto& item, Room::TAB tab, const std::string& bgm = "");

}  // namespace ClosetCell
