// What stands where it stood on the screen before, such as the bars at its edges, has been seen already.
#pragma once

class TouchArea;

namespace SeenBefore {

void Keep();  // at the end of this frame another screen takes the place of what is here
// The app's time since when it has been in sight; nothing if it has come with the screen or later.
std::optional<double> Since(const TouchArea& area);

}  // namespace SeenBefore
