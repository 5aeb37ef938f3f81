// Recognises touch areas that were in the same place on the previous screen, such as the header's. They
// accept taps immediately.
#pragma once

class TouchArea;

namespace PersistentAreas {

void RememberAreas();  // call it before anything covers the old screen
void EndScreen();      // records the time; call it in the last frame of each screen
// When the area appeared, in the app's time (Clock::Now), if it was already there on the previous screen.
// Nothing if it is new.
std::optional<double> VisibleSince(const TouchArea& area);

}  // namespace PersistentAreas
