// Draws SVG files on a surface, and saves it as PNG.
#pragma once

#include <cairo.h>

#include "story/model/failure.h"

struct _RsvgHandle;  // an SVG file that the drawing library has loaded

namespace StoryPacker {

// A rectangle in pixels.
struct Area {
    double x;
    double y;
    double width;
    double height;
};

class Canvas {
public:
    Canvas(int width, int height);

    // Draw an SVG file or the text of one, scaled to the area, which may exceed the canvas.
    ScriptEngine::Result<void> Draw(const std::filesystem::path& file, const Area& area);
    ScriptEngine::Result<void> DrawText(const std::string& svg, const Area& area);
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
    ScriptEngine::Result<void> Draw(_RsvgHandle* drawing, const Area& area, const std::string& what);

    template <auto Free>
    struct Deleter {
        void operator()(auto* object) const { Free(object); }
    };
    std::unique_ptr<cairo_surface_t, Deleter<cairo_surface_destroy>> surface_;
    std::unique_ptr<cairo_t, Deleter<cairo_destroy>> pen_;
};

}  // namespace StoryPacker
