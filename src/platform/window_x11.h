// Functions that SDL lacks on X11. On other systems PixelsPerPoint returns 1, Size returns nothing, and
// BringToFront has no effect.
#pragma once

#include "platform/draw/image.h"

struct SDL_Window;

namespace WindowX11 {

// Pixels per point. X11 measures in pixels, so this uses the resolution that the desktop has set.
float PixelsPerPoint(SDL_Window* window);
// The window's actual size. A tiling window manager may refuse a new size, which SDL doesn't notice.
std::optional<PixelSize> Size(SDL_Window* window);
// Raises the window as if the user had asked for it, because desktops don't let background windows raise
// themselves.
void BringToFront(SDL_Window* window);

}  // namespace WindowX11
