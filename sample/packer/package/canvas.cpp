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
