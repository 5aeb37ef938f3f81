// The way to the events: readers send hearts, and each heart brings something back.
//
//     Gacha::OpenEvent(*this, seriesId);
#pragma once

class Component;

namespace Gacha {

void OpenEvent(Component& screen, int seriesId);  // the page of one
void OpenList(Component& screen);                 // all that run now

}  // namespace Gacha
