#include "platform/window_size.h"

#include <SDL.h>
#include <SDL_syswm.h>

void WindowSize::Request(SDL_Window* window, int width, int height) {
    SDL_SetWindowSize(window, width, height);
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return;
    XWindowAttributes granted;
    XGetWindowAttributes(system.info.x11.display, system.info.x11.window, &granted);
    if (granted.width != width || granted.height != height)
        SDL_SetWindowSize(window, granted.width, granted.height);
}
