#include "platform/window_orientation.h"

#include <SDL.h>

#include "platform/draw/display.h"
#include "platform/window.h"
#include "platform/window_size.h"

namespace {

using Window::Orientation;

constexpr std::chrono::milliseconds kSettling{300};  // until a window that was maximised has its new size

SDL_Window* window = nullptr;
bool isTurned = false;               // the app has turned the window to landscape, and will turn it back
std::optional<Orientation> awaited;  // requested, but the window hasn't been turned yet
std::chrono::steady_clock::time_point heldAt;

// Turns the window, but not to portrait if the reader has made it wide. A tiling window manager may refuse
// the new size; the window then stays as it is.
void Take(Orientation shape) {
    if (shape == Window::GetOrientation() || (shape == Orientation::Portrait && !isTurned)) return;
    if (window) {
        WindowSize::Turn(window);
        WindowOrientation::UpdateDisplaySize();
    } else {
        const PixelSize size = Display::Size();
        Display::SetSize({size.height, size.width});
    }
    isTurned = Window::GetOrientation() == Orientation::Landscape;
}

}  // namespace

void WindowOrientation::Initialize(SDL_Window* opened) {
    window = opened;
    isTurned = false;
    awaited.reset();
    heldAt = {};
}

void WindowOrientation::UpdateDisplaySize() { Display::SetSize(WindowSize::SizeInPixels(window)); }

void WindowOrientation::Update() {
    if (!awaited) return;
    const auto now = std::chrono::steady_clock::now();
    if (window && WindowSize::FillsDisplay(window)) heldAt = now;
    if (now >= heldAt + kSettling) Take(*std::exchange(awaited, {}));
}

Window::Orientation Window::GetOrientation() {
    const PixelSize size = Display::Size();
    return size.width > size.height ? Orientation::Landscape : Orientation::Portrait;
}

void Window::SetOrientation(Orientation orientation) {
    awaited = orientation;
    WindowOrientation::Update();
}
