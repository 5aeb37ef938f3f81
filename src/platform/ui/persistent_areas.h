// Recognises touch areas that were in the same place on the previous screen, such as the header's. They
// accept taps immediately.
#pragma once

class TouchArea;

namespace PersistentAreas {

void RememberAreas();  // stores which areas are visible; call it before anything covers the old screen
void EndScreen();      // stores when the reader leaves the screen; call it in its last frame
// When the area appeared, in the app's time (Clock::Now), if it was already there on the previous screen.
// Nothing if it is new.
std::optional<double> VisibleSince(const TouchArea& area);

}  // namespace PersistentAreas
