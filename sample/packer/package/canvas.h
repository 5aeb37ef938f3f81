// Draws SVG files on a surface, and saves it as PNG.
#pragma once

#include <cairo.h>

#include "story/model/failure.h"

struct _RsvgHandle;  // an SVG file that the drawing library has loaded

namespace StoryPacker {

// A rectangle on the canvas, in pixels.
struct Area {
    double x;
    double y;
    double width;
    double height;
};

// A picture that drawings are painted on.
class Canvas {
public:
    Canvas(int width, int height);

    // Draws an SVG file, scaled to the area, which may exceed the canvas.
    ScriptEngine::Result<void> Draw(const std::filesystem::path& file, const Area& area);
    ScriptEngine::Result<void> DrawText(const std::string& svg, const Area& area);  // draws SVG text
    void Fill(double red, double green, double blue);  // colours the whole canvas; values from 0 to 1
    void DrawFrame(const Area& area);                  // a navy line around the area
    std::string ToPng() const;

    // While it exists, nothing is drawn outside the area.
    class Clip {
    public:
        Clip(Canvas& canvas, const Area& area);
        ~Clip();
        Clip(const Clip&) = delete;

    private:
        Canvas& canvas_;
    };

private:
    // Draws an SVG file that has been loaded. `what` is its name for the error message.
    ScriptEngine::Result<void> Draw(_RsvgHandle* drawing, const Area& area, const std::string& what);

    // A deleter for std::unique_ptr that calls the function `Free`.
    template <auto Free>
    struct Deleter {
        void operator()(auto* object) const { Free(object); }
    };
    std::unique_ptr<cairo_surface_t, Deleter<cairo_surface_destroy>> surface_;  // the pixels
    std::unique_ptr<cairo_t, Deleter<cairo_destroy>> pen_;                      // draws on surface_
};

}  // namespace StoryPacker
