// Draws SVG files on a surface, and gives it as PNG.
#pragma once

#include <cairo.h>

#include "story/model/failure.h"

struct _RsvgHandle;

namespace StoryPacker {

struct Area {
    double x;
    double y;
    double width;
    double height;
};

class Canvas {
public:
    Canvas(int width, int height);

    // Draws the file's whole picture into the area, of which the canvas may show a part.
    ScriptEngine::Result<void> Draw(const std::filesystem::path& file, const Area& area);
    ScriptEngine::Result<void> DrawText(const std::string& svg, const Area& area);  // a drawing in memory
    void Fill(double red, double green, double blue);
    void Frame(const Area& area);  // a navy line around it
    std::string Png() const;

    // While it lives, nothing is drawn outside the area.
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
    struct Freed {
        void operator()(auto* object) const { Free(object); }
    };
    std::unique_ptr<cairo_surface_t, Freed<cairo_surface_destroy>> surface_;
    std::unique_ptr<cairo_t, Freed<cairo_destroy>> pen_;
};

}  // namespace StoryPacker
