// How the tour touches the screen.
#pragma once

#include "platform/scene/object.h"

namespace Finger {

void Rest(float seconds);  // lets the app run
void RestUntilStill(const Object& object);
void Tap(Vec2 place);  // as Drag has it
void TapTwice(Vec2 place);
// The middle of the object. False where something else lies there, or nothing to touch.
bool Tap(const Object& object);
// In pixels from the lower left corner. It rests before it is lifted, so that nothing rolls on.
void Drag(Vec2 from, Vec2 way);

}  // namespace Finger
