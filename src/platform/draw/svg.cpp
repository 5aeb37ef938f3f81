/*
 * Reads an SVG's size from its text and renders the file into an Image with librsvg and cairo.
 * Render calls ReadSize again to scale the drawing to the requested pixels.
 */
#include "platform/draw/svg.h"

#include <librsvg/rsvg.h>

#include "platform/log.h"

namespace Svg {

std::optional<Vec2> ReadSize(const std::filesystem::path& file) {
    std::string head(1024, '\0');
    std::ifstream(file).read(head.data(), static_cast<std::streamsize>(head.size()));
    const std::size_t found = head.find("viewBox=\"");
    // Nine characters are skipped, up to the first number. Without a viewBox the stream is empty,
    // so reading fails and the result is nullopt, as it is for a file that can't be opened.
    std::istringstream numbers(found == head.npos ? "" : head.substr(found + 9));
    float x = 0, y = 0;
    Vec2 size(0);
    numbers >> x >> y >> size.x >> size.y;
    if (!numbers || size.x <= 0 || size.y <= 0) return std::nullopt;
    return size;
}

Image Render(const std::filesystem::path& file, PixelSize size) {
    Image image(size.width, size.height);
    GError* error = nullptr;
    RsvgHandle* drawing = rsvg_handle_new_from_file(file.c_str(), &error);
    if (drawing) {
        // The surface draws straight into the image's pixels, so the image must outlive it.
        cairo_surface_t* surface =
            cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(image.pixels.data()),
                                                CAIRO_FORMAT_ARGB32, size.width, size.height, size.width * 4);
        cairo_t* context = cairo_create(surface);
        // The size may differ from the drawing's proportions by a fraction of a pixel. Stretching avoids an
        // empty edge.
        const Vec2 own = ReadSize(file).value_or(Vec2(size.width, size.height));
        // A 24 by 24 viewBox drawn at 48 by 47 is scaled by 2 and about 1.96.
        cairo_scale(context, size.width / own.x, size.height / own.y);
        const RsvgRectangle place{0, 0, own.x, own.y};
        rsvg_handle_render_document(drawing, context, &place, &error);
        cairo_destroy(context);
        cairo_surface_flush(surface);
        cairo_surface_destroy(surface);
        g_object_unref(drawing);
    }
    // Set by a failed load or a failed rendering; the image is returned either way.
    if (error) {
        Log::Error("can't draw {}: {}", file.filename().string(), error->message);
        g_error_free(error);
    }
    return image;
}

}  // namespace Svg
