// Sets the window's size and position.
#pragma once

#include "platform/draw/image.h"
#include "platform/scene/geometry.h"

struct SDL_Window;

namespace WindowSize {

void Set(SDL_Window* window, PixelSize points);  // shrinks the size if it doesn't fit the display
PixelSize SizeInPixels(SDL_Window* window);
void Center(SDL_Window* window);
bool FillsDisplay(SDL_Window* window);
// Swaps width and height around the window's centre, if the system allows it. The window stays on the
// display.
void Turn(SDL_Window* window);
// Returns the nearest position at which the window is completely within `room`. A window that is too large
// gets the upper left corner of `room`.
Vec2 PositionWithin(const Rect& window, const Rect& room);

}  // namespace WindowSize
