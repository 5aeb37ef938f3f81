// In the system's points.
#pragma once

#include "platform/draw/image.h"

struct SDL_Window;

namespace WindowSize {

PixelSize Fitting(PixelSize size, int display = 0);  // the same shape, all of it to be seen there
void Turn(SDL_Window* window);  // about its middle, from one side to the other, if the system allows it

}  // namespace WindowSize
