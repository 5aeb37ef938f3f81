/*
 * Renders SVG with librsvg onto a cairo surface in memory. Both public ways to draw load a handle
 * and pass it on unchecked to one private method, which frees it and reports failures. Drawing,
 * filling and clipping share the state of one cairo context, so the order of calls matters, and
 * ToPng encodes what has been drawn by then.
 */
#include "sample/packer/package/canvas.h"

#include <librsvg/rsvg.h>

namespace StoryPacker {

Canvas::Canvas(int width, int height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
      pen_(cairo_create(surface_.get())) {}

ScriptEngine::Result<void> Canvas::Draw(const std::filesystem::path& file, const Area& area) {
    return Draw(rsvg_handle_new_from_file(file.c_str(), nullptr), area, file.string());
}

ScriptEngine::Result<void> Canvas::DrawText(const std::string& svg, const Area& area) {
    const auto* bytes = reinterpret_cast<const guint8*>(svg.data());
    return Draw(rsvg_handle_new_from_data(bytes, svg.size(), nullptr), area, "text");
}

ScriptEngine::Result<void> Canvas::Draw(RsvgHandle* handle, const Area& area, const std::string& what) {
    // Takes ownership before any check, so the handle is freed on every path. A failed load
    // arrives here as null.
    const std::unique_ptr<RsvgHandle, Deleter<g_object_unref>> drawing(handle);
    const RsvgRectangle place{area.x, area.y, area.width, area.height};
    if (drawing && rsvg_handle_render_document(drawing.get(), pen_.get(), &place, nullptr)) return {};
    return ScriptEngine::Failure("can't be drawn", what);
}

void Canvas::Fill(double red, double green, double blue) {
    cairo_set_source_rgb(pen_.get(), red, green, blue);
    cairo_paint(pen_.get());
}

void Canvas::DrawFrame(const Area& area) {
    cairo_set_source_rgb(pen_.get(), 0.055, 0.078, 0.22);
    cairo_set_line_width(pen_.get(), 4);
    cairo_rectangle(pen_.get(), area.x, area.y, area.width, area.height);
    cairo_stroke(pen_.get());
}

Canvas::Clip::Clip(Canvas& canvas, const Area& area) : canvas_(canvas) {
    cairo_save(canvas.pen_.get());
    cairo_rectangle(canvas.pen_.get(), area.x, area.y, area.width, area.height);
    cairo_clip(canvas.pen_.get());
}

// This also undoes changes to colour and line width made since the clip began. Nested clips must
// end in reverse order, because cairo keeps saved states on a stack.
Canvas::Clip::~Clip() { cairo_restore(canvas_.pen_.get()); }

std::string Canvas::ToPng() const {
    std::string bytes;
    const auto write = [](void* to, const unsigned char* data, unsigned int size) {
        static_cast<std::string*>(to)->append(reinterpret_cast<const char*>(data), size);
        return CAIRO_STATUS_SUCCESS;
    };
    // cairo hands over the PNG in pieces, and `write` appends each one.
    cairo_surface_write_to_png_stream(surface_.get(), write, &bytes);
    return bytes;
}

}  // namespace StoryPacker
