/*
 * Turns glyph keys into pixels with FreeType and packs them into large bitmaps that many glyphs
 * share. Draw looks a key up in the one store. On a miss, Render loads the glyph and strokes and
 * shifts its outline, or leaves a bitmap font to RenderPicture; Keep then copies the pixels to the
 * last page. Clearing drops drawings and pages together and ends the references that Draw
 * returned, so it belongs between frames.
 */
#include "platform/draw/font.h"

#include <ft2build.h>
#include FT_GLYPH_H

#include "platform/draw/font_faces.h"

namespace {

constexpr int kPageSize = 1024;
constexpr std::size_t kMostPages = 6;
constexpr float kMiddleOfLetters = 0.38f;  // height above the baseline, as a share of the font's size
constexpr int kGap = 1;                    // pixels between glyphs, so that none shows at another's edge

// Filled in rows from the top. `left` and `top` are where the next glyph goes, and `rowHeight` is
// the tallest glyph of the current row with its gap.
struct Page {
    std::shared_ptr<Bitmap> bitmap = std::make_shared<Bitmap>(Image(kPageSize, kPageSize));
    int left = 0, top = 0, rowHeight = 0;

    // With `left` at 1000, a glyph 30 wide would end at 1030, so it starts a new row. One 24 wide
    // ends at 1024 and still fits, as the gap isn't part of the area.
    std::optional<PixelRect> Take(int width, int height) {
        if (left + width > kPageSize) {
            top += rowHeight;
            left = rowHeight = 0;
        }
        if (top + height > kPageSize || width > kPageSize) return std::nullopt;
        const PixelRect part{left, top, left + width, top + height};
        left += width + kGap;
        rowHeight = std::max(rowHeight, height + kGap);
        return part;
    }
};

struct Store {
    // A map leaves its elements in place when others are added, so references from Draw survive
    // later calls.
    std::map<Font::GlyphKey, Font::GlyphBitmap> drawings;
    std::vector<Page> pages;
};

Store& GetStore() {
    static Store store;
    return store;
}

Image Read(const FT_Bitmap& from) {
    Image image(static_cast<int>(from.width), static_cast<int>(from.rows));
    for (int y = 0; y < image.height; ++y) {
        const unsigned char* row = from.buffer + static_cast<std::ptrdiff_t>(y) * from.pitch;
        Image::Pixel* target = image.Row(y);
        // Colour bitmaps from FreeType are already premultiplied. Otherwise each byte is a
        // coverage that goes to all four channels: 0x80 becomes 0x80808080, half-transparent
        // white, which the vertex colour can tint.
        if (from.pixel_mode == FT_PIXEL_MODE_BGRA)
            std::memcpy(target, row, sizeof(Image::Pixel) * from.width);
        else
            for (unsigned int x = 0; x < from.width; ++x) target[x] = row[x] * 0x01010101u;
    }
    return image;
}

// Copies a glyph to a page of the cache. `left` and `top` are those of GlyphBitmap.
Font::GlyphBitmap Keep(const Image& image, int left, int top) {
    if (image.IsEmpty()) return {};
    auto& pages = GetStore().pages;
    std::optional<PixelRect> part;
    // Only the last page is tried; gaps left in earlier ones stay empty.
    if (!pages.empty()) part = pages.back().Take(image.width, image.height);
    if (!part) part = pages.emplace_back().Take(image.width, image.height);
    if (!part) return {};  // glyphs larger than a page aren't drawn
    Image& page = pages.back().bitmap->Edit(part->top, part->bottom);
    for (int y = 0; y < image.height; ++y)
        std::copy_n(image.Row(y), image.width, page.Row(part->top + y) + part->left);
    return {pages.back().bitmap, *part, left, top};
}

// Emoji fonts have bitmaps in one or a few sizes. Those of the first size are scaled to the width of a
// Japanese letter and centred on the line.
Font::GlyphBitmap RenderPicture(FT_Face face, const Font::GlyphKey& key) {
    if (key.outline > 0 || FT_Select_Size(face, 0) != 0 ||
        FT_Load_Glyph(face, FontFaces::GlyphIndexOf(key.index), FT_LOAD_COLOR) != 0) {
        return {};
    }
    const FT_GlyphSlot glyph = face->glyph;
    const float size = static_cast<float>(key.sizeInQuarters) / 4;
    // FreeType gives the advance in 64ths of a pixel. At size 32, an advance of 136 pixels is
    // 8704, so the scale is 2048 / 8704 and 136 pixels shrink to 32. The minimum of 64 prevents a
    // division by zero.
    const float scale = size * 64 / static_cast<float>(std::max(64L, glyph->advance.x));
    const auto scaled = [scale](unsigned int pixels) {
        return static_cast<int>(std::lround(static_cast<float>(pixels) * scale));
    };
    const int width = scaled(glyph->bitmap.width), height = scaled(glyph->bitmap.rows);
    if (width <= 0 || height <= 0) return {};
    Font::GlyphBitmap drawing =
        Keep(Read(glyph->bitmap).Resized(width, height), static_cast<int>(std::lround((size - width) / 2)),
             static_cast<int>(std::lround(size * kMiddleOfLetters + static_cast<float>(height) / 2)));
    drawing.hasColors = true;
    return drawing;
}

Font::GlyphBitmap Render(const Font::GlyphKey& key) {
    const FontFace& font = FontFaces::Get(key.isBold, FontFaces::FontNumberOf(key.index));
    if (!font.face) return {};
    if (font.HasOnlyBitmaps()) return RenderPicture(font.face, key);
    // A quarter of a pixel is 16 of FreeType's 64ths, and at 72 dpi a point is a pixel: 98
    // quarters become 1568, which is 24.5 pixels.
    FT_Set_Char_Size(font.face, 0, key.sizeInQuarters * 16, 72, 72);
    FT_Glyph glyph = nullptr;
    if (FT_Load_Glyph(font.face, FontFaces::GlyphIndexOf(key.index),
                      FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        FT_Get_Glyph(font.face->glyph, &glyph) != 0) {
        return {};
    }
    if (key.outline > 0) {
        // The stroker takes a radius, so 8 quarters widen the letter by 2 pixels on each side. The
        // outer border replaces the glyph and is filled, so the letter's body is included.
        FT_Stroker_Set(font.stroker, key.outline * 16, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                       0);
        FT_Glyph_StrokeBorder(&glyph, font.stroker, 0, 1);
    }
    FT_Vector shift{key.shift * 16, 0};
    Font::GlyphBitmap drawing;
    // On success the bitmap replaces the outline in `glyph`, which makes the cast valid. On
    // failure the outline remains, so FT_Done_Glyph has something to free either way.
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &shift, 1) == 0) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
        drawing = Keep(Read(drawn->bitmap), drawn->left, drawn->top);
    }
    FT_Done_Glyph(glyph);
    return drawing;
}

}  // namespace

namespace Font {

const GlyphBitmap& Draw(const GlyphKey& key) {
    auto& drawings = GetStore().drawings;
    const auto found = drawings.find(key);
    if (found != drawings.end()) return found->second;
    // Empty results are stored too, so a space or a glyph that can't be loaded is tried once until
    // the cache is cleared.
    return drawings.emplace(key, Render(key)).first->second;
}

void ClearCacheIfFull() {
    if (GetStore().pages.size() > kMostPages) GetStore() = {};
}

}  // namespace Font
