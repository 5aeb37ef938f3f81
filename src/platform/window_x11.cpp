/*
 * Goes past SDL to the X11 handles of a window, for the desktop's text resolution, the window's
 * real size and a request to raise it. The public functions first call Find and fall back to a
 * neutral result if it returns nothing, so callers needn't know which window system is running.
 */
#include "platform/window_x11.h"

#include <SDL.h>
#include <SDL_syswm.h>

namespace {

struct Found {
    Display* display;
    Window window;
};

std::optional<Found> Find(SDL_Window* window) {
    SDL_SysWMinfo system;
    // SDL reads this version to learn which layout of the struct the caller was built with, so it
    // must be set before the call.
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return std::nullopt;
    return Found{system.info.x11.display, system.info.x11.window};
}

}  // namespace

float WindowX11::PixelsPerPoint(SDL_Window* window) {
    constexpr float kUsual = 96, kFinest = 4 * kUsual;  // pixels per inch
    const auto found = Find(window);
    const char* pixels = found ? XGetDefault(found->display, "Xft", "dpi") : nullptr;
    // A setting of 144 gives 144 / 96 = 1.5. The result stays between 1 and 4; a text without a
    // number is read as 0 and so gives 1.
    return pixels ? std::clamp(std::strtof(pixels, nullptr), kUsual, kFinest) / kUsual : 1;
}

std::optional<PixelSize> WindowX11::Size(SDL_Window* window) {
    const auto found = Find(window);
    if (!found) return std::nullopt;
    XWindowAttributes attributes;
    XGetWindowAttributes(found->display, found->window, &attributes);
    return PixelSize{attributes.width, attributes.height};
}

void WindowX11::BringToFront(SDL_Window* window) {
    constexpr long kUser = 2;
    const auto found = Find(window);
    if (!found) return;
    XEvent wish{.xclient = {.type = ClientMessage,
                            .window = found->window,
                            .message_type = XInternAtom(found->display, "_NET_ACTIVE_WINDOW", False),
                            .format = 32,
                            .data = {.l = {kUser}}}};
    // The request goes to the root window with these masks because the window manager listens
    // there.
    XSendEvent(found->display, XDefaultRootWindow(found->display), False,
               SubstructureNotifyMask | SubstructureRedirectMask, &wish);
    // Xlib buffers requests, so without this the wish could wait until something else is sent.
    XFlush(found->display);
}
