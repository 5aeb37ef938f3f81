// Draws SVG files on a surface, and gives it as PNG.
#pragma once

#include <cairo.h>

#include "story/model/failure.h"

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
    std::string Png() const;

private:
    template <auto Free>
    struct Freed {
        void operator()(auto* object) const { Free(object); }
    };
    std::unique_ptr<cairo_surface_t, Freed<cairo_surface_destroy>> surface_;
    std::unique_ptr<cairo_t, Freed<cairo_destroy>> pen_;
};

}  // namespace StoryPacker
