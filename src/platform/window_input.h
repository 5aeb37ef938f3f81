// Passes touches, mouse and keyboard events from the window to the app.
#pragma once

union SDL_Event;
struct SDL_Window;

namespace WindowInput {

void HandleEvent(const SDL_Event& event, SDL_Window* window);
// Starts text input when a text field gets the focus, and stops it afterwards. Call it each frame.
void UpdateTextInput(SDL_Window* window);

}  // namespace WindowInput
