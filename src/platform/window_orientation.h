// Which way the window lies: upright for pages, on its side for stories.
#pragma once

struct SDL_Window;

namespace WindowOrientation {

void Begin(SDL_Window* window);  // null: in memory
void Measure();                  // after the system has changed its size
void Follow();                   // once per frame: what the system hasn't allowed may be due now

}  // namespace WindowOrientation
