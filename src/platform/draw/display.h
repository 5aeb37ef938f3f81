// The screen that frames are drawn on: a window, or only memory.
#pragma once

#include "platform/draw/draw_list.h"

struct SDL_Window;

namespace Display {

PixelSize Size();
void SetSize(PixelSize size);

// The part of the screen that neither rounded corners nor system bars cover, in pixels from the lower left
// corner.
Rect SafeArea();
void SetSafeArea(std::optional<Rect> area);  // none: the whole screen is safe

// Shows all further frames in this window; null: in none.
void SetWindow(SDL_Window* window);
void Show(Frame frame);
Image Screenshot();  // of the last frame

}  // namespace Display
