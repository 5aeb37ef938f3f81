#include "platform/window_size.h"

#include <SDL.h>
#include <SDL_syswm.h>

namespace {

constexpr float kRoom = 0.94f;  // of the display: a window has a frame, too

// A manager that tiles windows may refuse, and SDL believes that it didn't.
PixelSize Granted(SDL_Window* window, PixelSize wanted) {
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return wanted;
    XWindowAttributes attributes;
    XGetWindowAttributes(system.info.x11.display, system.info.x11.window, &attributes);
    return {attributes.width, attributes.height};
}

}  // namespace

PixelSize WindowSize::Fitting(PixelSize size, int display) {
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(display, &room) != 0) return size;
    const Vec2 wanted(size.width, size.height);
    const Vec2 shares = kRoom * Vec2(room.w, room.h) / wanted;
    const Vec2 fitting = wanted * std::min({1.0f, shares.x, shares.y});
    return {static_cast<int>(fitting.x), static_cast<int>(fitting.y)};
}

void WindowSize::Turn(SDL_Window* window) {
    int x = 0, y = 0, width = 0, height = 0;
    SDL_GetWindowPosition(window, &x, &y);
    SDL_GetWindowSize(window, &width, &height);
    const PixelSize wanted = Fitting({height, width}, SDL_GetWindowDisplayIndex(window));
    SDL_SetWindowSize(window, wanted.width, wanted.height);
    const PixelSize granted = Granted(window, wanted);
    if (granted == wanted)
        SDL_SetWindowPosition(window, x + (width - wanted.width) / 2, y + (height - wanted.height) / 2);
    else
        SDL_SetWindowSize(window, granted.width, granted.height);
}
