// Recognises what is where it was on the previous screen, such as the header: it takes taps at once.
#pragma once

class TouchArea;

namespace PersistentAreas {

void Keep();   // what is here now, before anything covers it on the way to another screen
void Leave();  // at the end of this frame the next screen comes; on a longer way each of them
// The app's time since when it has been in sight; nothing if it has come with the screen or later.
std::optional<double> Since(const TouchArea& area);

}  // namespace PersistentAreas
