#include "sample/packer/package/canvas.h"

#include <librsvg/rsvg.h>

namespace StoryPacker {

Canvas::Canvas(int width, int height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
      pen_(cairo_create(surface_.get())) {}

ScriptEngine::Result<void> Canvas::Draw(const std::filesystem::path& file, const Area& area) {
    using Drawing = std::unique_ptr<RsvgHandle, Freed<g_object_unref>>;
    GError* problem = nullptr;
    const Drawing drawing(rsvg_handle_new_from_file(file.c_str(), &problem));
    const RsvgRectangle place{area.x, area.y, area.width, area.height};
    if (drawing && rsvg_handle_render_document(drawing.get(), pen_.get(), &place, &problem)) return {};
    const ScriptEngine::Failure failure(problem->message, file.string());
    g_error_free(problem);
    return failure;
}

void Canvas::Fade(const std::string& colour, const Area& area) {
    const auto number = std::strtoul(colour.c_str() + 1, nullptr, 16);
    const auto part = [number](int shift) { return (number >> shift & 0xFF) / 255.0; };
    const std::unique_ptr<cairo_pattern_t, Freed<cairo_pattern_destroy>> fade(
        cairo_pattern_create_linear(0, area.y, 0, area.y + area.height));
    for (const auto& [place, opacity] : {std::pair(0.0, 0.0), std::pair(0.66, 0.88), std::pair(1.0, 1.0)})
        cairo_pattern_add_color_stop_rgba(fade.get(), place, part(16), part(8), part(0), opacity);
    cairo_set_source(pen_.get(), fade.get());
    cairo_rectangle(pen_.get(), area.x, area.y, area.width, area.height);
    cairo_fill(pen_.get());
}

std::string Canvas::Png() const {
    std::string bytes;
    const auto write = [](void* to, const unsigned char* data, unsigned int size) {
        static_cast<std::string*>(to)->append(reinterpret_cast<const char*>(data), size);
        return CAIRO_STATUS_SUCCESS;
    };
    cairo_surface_write_to_png_stream(surface_.get(), write, &bytes);
    return bytes;
}

}  // namespace StoryPacker
