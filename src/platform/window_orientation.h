// Turns the window: portrait for pages, landscape for stories.
#pragma once

struct SDL_Window;

namespace WindowOrientation {

void Initialize(SDL_Window* window);  // null if the app draws into memory
void UpdateDisplaySize();             // tells Display the window's size; call it after a change
void Update();                        // turns the window once the system allows it; call it each frame

}  // namespace WindowOrientation
