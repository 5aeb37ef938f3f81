#pragma once

struct SDL_Window;

namespace WindowSize {

// In the system's points. A manager that tiles windows may refuse; SDL alone wouldn't notice.
void Request(SDL_Window* window, int width, int height);

}  // namespace WindowSize
