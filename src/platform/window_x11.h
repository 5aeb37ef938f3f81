// What SDL doesn't say to an X server, or believes of it. Elsewhere it goes without.
#pragma once

#include "platform/draw/image.h"

struct SDL_Window;

namespace WindowX11 {

// Pixels in a point: X11 counts pixels, and the desktop tells all programs how fine the screen is.
float PixelsPerPoint(SDL_Window* window);
// As its manager has granted it. One that tiles windows may refuse a wish, and SDL believes that it didn't.
std::optional<PixelSize> Size(SDL_Window* window);
// As a wish of the user: desktops refuse that of a program whose window lies behind others.
void ComeForward(SDL_Window* window);

}  // namespace WindowX11
