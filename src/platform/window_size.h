// How large the window is, and where it stands.
#pragma once

#include "platform/draw/image.h"
#include "platform/scene/geometry.h"

struct SDL_Window;

namespace WindowSize {

void Set(SDL_Window* window, PixelSize points);  // or as much of it as there is room for, in the same shape
PixelSize InPixels(SDL_Window* window);
void Center(SDL_Window* window);
bool IsHeld(SDL_Window* window);  // by the system: it is maximised, or fills the display
// About its middle, from one side to the other, if the system allows it. All of it stays on the display.
void Turn(SDL_Window* window);
// The nearest place within the room. What is too large for it begins where the room does.
Vec2 PlaceWithin(const Rect& window, const Rect& room);

}  // namespace WindowSize
