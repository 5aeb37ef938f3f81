// Recognises touch areas that were in the same place on the previous screen, such as the header's. They
// accept taps immediately.
#pragma once

class TouchArea;

namespace PersistentAreas {

void RememberAreas();  // remembers the current areas; call it before anything covers the old screen
void EndScreen();      // call it in the last frame of each screen
// The app's time since which the area has been visible, including previous screens. None if it appeared with
// this screen or later.
std::optional<double> VisibleSince(const TouchArea& area);

}  // namespace PersistentAreas
