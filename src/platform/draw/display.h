// The screen, as far as drawing goes: a window's, or one that exists in memory only.
#pragma once

#include "platform/draw/draw_list.h"

struct SDL_Window;

namespace Display {

PixelSize Size();
void SetSize(PixelSize size);

// The part, in pixels from the lower left corner, that neither rounded corners nor the system's bars cover.
Rect SafeArea();
void SetSafeArea(std::optional<Rect> area);  // none: all of it

// From now on frames go to this window; null: to none.
void ShowIn(SDL_Window* window);
void Show(Frame frame);
Image Picture();  // of the last frame

}  // namespace Display
