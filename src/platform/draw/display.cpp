/*
 * Holds the program's one screen: its size, safe area, renderer and last frame. Show stores each
 * frame even without a window, so that Screenshot can draw it in memory later.
 */
#include "platform/draw/display.h"

#include "platform/draw/canvas.h"
#include "platform/draw/renderer.h"
#include "platform/scene/frames.h"

namespace {

struct Screen {
    PixelSize size{480, 854};
    std::optional<Rect> safeArea;
    std::unique_ptr<Renderer> device;
    Frame frame;
    Canvas canvas;  // only for Screenshot()
};

Screen& GetScreen() {
    static Screen screen;
    return screen;
}

}  // namespace

namespace Display {

PixelSize Size() { return GetScreen().size; }

void SetSize(PixelSize size) {
    GetScreen().size = {std::max(1, size.width), std::max(1, size.height)};
    Frames::RequestDraw();
}

Rect SafeArea() {
    const PixelSize size = Size();
    const Rect all{0, 0, static_cast<float>(size.width), static_cast<float>(size.height)};
    // The area is cut here and not when it is set, because the size may change in between.
    return GetScreen().safeArea ? GetScreen().safeArea->Intersect(all) : all;
}

void SetSafeArea(std::optional<Rect> area) { GetScreen().safeArea = area; }

void SetWindow(SDL_Window* window) {
    // Assigning the new renderer directly would create it while the old one still exists.
    GetScreen().device = nullptr;  // a window can have only one renderer
    if (window) GetScreen().device = Renderer::Make(window);
    Frames::RequestDraw();
}

void Show(Frame frame) {
    GetScreen().frame = std::move(frame);
    if (GetScreen().device) GetScreen().device->Show(GetScreen().frame);
}

// Returns a copy. The canvas compares the frame with the last screenshot's, not with the last one
// shown.
Image Screenshot() { return GetScreen().canvas.Draw(GetScreen().frame); }

}  // namespace Display
