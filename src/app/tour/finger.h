// Touches the screen for automated runs.
#pragma once

#include "platform/scene/object.h"

namespace Finger {

void Wait(float seconds);                   // runs the app for this long
void WaitUntilStill(const Object& object);  // gives up after five seconds
void Tap(Vec2 place);                       // in pixels from the lower left corner
void TapTwice(Vec2 place);
// Taps the middle of the object. Returns false if the object takes no touches there, or is covered.
bool Tap(const Object& object);
// Drags the finger across the screen. `from`: pixels from the lower left corner; `way`: pixels to the right
// and up. It stops before it is lifted, so that lists don't keep scrolling.
void Drag(Vec2 from, Vec2 way);

}  // namespace Finger
