#include "platform/window_orientation.h"

#include <SDL.h>

#include "platform/draw/display.h"
#include "platform/window.h"
#include "platform/window_size.h"

namespace {

using Window::Orientation;

constexpr std::chrono::milliseconds kSettling{300};  // a window that is let go gets its size a little later

SDL_Window* window = nullptr;
bool isTurned = false;               // it lies on its side for a story, and will stand up again
std::optional<Orientation> awaited;  // until the system lets go of the window's size
std::chrono::steady_clock::time_point heldAt;

// A reader who has widened the window for the upright pages keeps it so. A manager that tiles windows may
// refuse: the app stays with what it has got.
void Take(Orientation shape) {
    if (shape == Window::GetOrientation() || (shape == Orientation::Portrait && !isTurned)) return;
    if (window) {
        WindowSize::Turn(window);
        WindowOrientation::Measure();
    } else {
        const PixelSize size = Display::Size();
        Display::SetSize({size.height, size.width});
    }
    isTurned = Window::GetOrientation() == Orientation::Landscape;
}

}  // namespace

void WindowOrientation::Begin(SDL_Window* opened) {
    window = opened;
    isTurned = false;
    awaited.reset();
    heldAt = {};
}

void WindowOrientation::Measure() { Display::SetSize(WindowSize::InPixels(window)); }

void WindowOrientation::Follow() {
    if (!awaited) return;
    const auto now = std::chrono::steady_clock::now();
    if (window && WindowSize::IsHeld(window)) heldAt = now;
    if (now >= heldAt + kSettling) Take(*std::exchange(awaited, {}));
}

Window::Orientation Window::GetOrientation() {
    const PixelSize size = Display::Size();
    return size.width > size.height ? Orientation::Landscape : Orientation::Portrait;
}

void Window::SetOrientation(Orientation shape) {
    awaited = shape;
    WindowOrientation::Follow();
}
