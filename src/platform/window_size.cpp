#include "platform/window_size.h"

#include <SDL.h>

#include "platform/window_x11.h"

namespace {

constexpr float kRoom = 0.94f;  // share of the display that a window may fill, since it also has a frame

std::optional<Rect> RoomOn(int display) {  // the display's area without the desktop's bars
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(display, &room) != 0) return std::nullopt;
    const Vec2 corner(room.x, room.y), size(room.w, room.h);
    return Rect{corner.x, corner.y, size.x, size.y};
}

// Shrinks the size if necessary, so that the window fits the display. Keeps its aspect ratio.
PixelSize Fitting(Vec2 wanted, int display) {
    if (const auto room = RoomOn(display)) {
        const Vec2 shares = kRoom * Vec2(room->width, room->height) / wanted;
        wanted *= std::min({1.0f, shares.x, shares.y});
    }
    return {static_cast<int>(wanted.x), static_cast<int>(wanted.y)};
}

// Keeps the window's frame on the display, too, because it has the buttons and the title bar.
void MoveTo(SDL_Window* window, Vec2 place, PixelSize size, int display) {
    if (const auto room = RoomOn(display)) {
        int top = 0, left = 0, bottom = 0, right = 0;
        SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
        const Vec2 corner(left, top), whole = corner + Vec2(size.width + right, size.height + bottom);
        place = corner +
                WindowSize::PositionWithin({place.x - corner.x, place.y - corner.y, whole.x, whole.y}, *room);
    }
    SDL_SetWindowPosition(window, static_cast<int>(place.x), static_cast<int>(place.y));
}

}  // namespace

void WindowSize::Set(SDL_Window* window, PixelSize points) {
    const Vec2 wanted = WindowX11::PixelsPerPoint(window) * Vec2(points.width, points.height);
    const PixelSize size = Fitting(wanted, SDL_GetWindowDisplayIndex(window));
    SDL_SetWindowSize(window, size.width, size.height);
}

PixelSize WindowSize::SizeInPixels(SDL_Window* window) {
    PixelSize size;
    SDL_GetWindowSizeInPixels(window, &size.width, &size.height);
    return size;
}

// SDL doesn't report it if a window manager makes the window fill the display. So this also compares the
// window's size with the display's.
bool WindowSize::FillsDisplay(SDL_Window* window) {
    if ((SDL_GetWindowFlags(window) & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN)) != 0) return true;
    SDL_Rect display;
    PixelSize size;
    SDL_GetWindowSize(window, &size.width, &size.height);
    return SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window), &display) == 0 &&
           size.width >= display.w && size.height >= display.h;
}

Vec2 WindowSize::PositionWithin(const Rect& window, const Rect& room) {
    const Vec2 last(room.Right() - window.width, room.Top() - window.height);
    return glm::max(Vec2(room.x, room.y), glm::min(Vec2(window.x, window.y), last));
}

// SDL's own centering ignores the window's frame.
void WindowSize::Center(SDL_Window* window) {
    SDL_PumpEvents();  // the size of the frame arrives as an event
    const int display = SDL_GetWindowDisplayIndex(window);
    const auto room = RoomOn(display);
    PixelSize size;
    SDL_GetWindowSize(window, &size.width, &size.height);
    if (room) MoveTo(window, room->Center() - Vec2(size.width, size.height) / 2.0f, size, display);
}

void WindowSize::Turn(SDL_Window* window) {
    int x = 0, y = 0, width = 0, height = 0;
    SDL_GetWindowPosition(window, &x, &y);
    SDL_GetWindowSize(window, &width, &height);
    const int display = SDL_GetWindowDisplayIndex(window);
    const PixelSize wanted = Fitting(Vec2(height, width), display);
    const PixelSize before = SizeInPixels(window);
    SDL_SetWindowSize(window, wanted.width, wanted.height);
    // Under Wayland, a tiled window keeps its size, but SDL would scale touches to the requested size. So SDL
    // is told the size that the window really has.
    const PixelSize granted =
        WindowX11::Size(window).value_or(SizeInPixels(window) == before ? PixelSize{width, height} : wanted);
    if (granted == wanted)
        MoveTo(window, {x + (width - wanted.width) / 2, y + (height - wanted.height) / 2}, wanted, display);
    else
        SDL_SetWindowSize(window, granted.width, granted.height);
}
