// In the system's points.
#pragma once

#include "platform/draw/image.h"
#include "platform/scene/geometry.h"

struct SDL_Window;

namespace WindowSize {

PixelSize Fitting(PixelSize size, int display = 0);  // the same shape, all of it to be seen there
void Center(SDL_Window* window);
bool IsHeld(SDL_Window* window);  // by the system: it is maximised, or fills the display
// About its middle, from one side to the other, if the system allows it. All of it stays on the display.
void Turn(SDL_Window* window);
// The nearest place within the room. What is too large for it begins where the room does.
Vec2 PlaceWithin(const Rect& window, const Rect& room);

}  // namespace WindowSize
