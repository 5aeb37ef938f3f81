#include "platform/window_shape.h"

#include <SDL.h>

#include "platform/draw/display.h"
#include "platform/window.h"
#include "platform/window_size.h"

namespace {

using Window::Shape;

constexpr std::chrono::milliseconds kSettling{300};  // a window that is let go gets its size a little later

SDL_Window* window = nullptr;
bool isTurned = false;         // it lies on its side for a story, and will stand up again
std::optional<Shape> awaited;  // until the system lets go of the window's size
std::chrono::steady_clock::time_point heldAt;

// A reader who has widened the window for the upright pages keeps it so. A manager that tiles windows may
// refuse: the app stays with what it has got.
void Take(Shape shape) {
    if (shape == Window::GetShape() || (shape == Shape::Portrait && !isTurned)) return;
    if (window) {
        WindowSize::Turn(window);
        WindowShape::Measure();
    } else {
        const PixelSize size = Display::Size();
        Display::SetSize({size.height, size.width});
    }
    isTurned = Window::GetShape() == Shape::Landscape;
}

}  // namespace

void WindowShape::Begin(SDL_Window* opened) {
    window = opened;
    isTurned = false;
    awaited.reset();
    heldAt = {};
}

void WindowShape::Measure() { Display::SetSize(WindowSize::InPixels(window)); }

void WindowShape::Follow() {
    if (!awaited) return;
    const auto now = std::chrono::steady_clock::now();
    if (window && WindowSize::IsHeld(window)) heldAt = now;
    if (now >= heldAt + kSettling) Take(*std::exchange(awaited, {}));
}

Window::Shape Window::GetShape() {
    const PixelSize size = Display::Size();
    return size.width > size.height ? Shape::Landscape : Shape::Portrait;
}

void Window::SetShape(Shape shape) {
    awaited = shape;
    WindowShape::Follow();
}
