// What the window's user does with fingers, mouse and keys.
#pragma once

union SDL_Event;
struct SDL_Window;

namespace WindowInput {

void Take(const SDL_Event& event, SDL_Window* window);
void FollowKeyboard(SDL_Window* window);  // shows or hides the screen's keyboard, as the input fields want it

}  // namespace WindowInput
