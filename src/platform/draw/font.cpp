#include "platform/draw/font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include <hb.h>

#include "platform/files/assets.h"
#include "platform/log.h"

namespace {

constexpr int kPageSize = 1024;
constexpr std::size_t kMostPages = 6;
constexpr int kGap = 1;  // between two glyphs, so that neither shows at the other's edge

std::filesystem::path FindFile(bool isBold) {
    const std::string name = isBold ? "NotoSansCJK-Bold.ttc" : "NotoSansCJK-Regular.ttc";
    if (const auto own = Assets::Find("fonts/" + name)) return *own;
    for (const char* folder : {"/usr/share/fonts/opentype/noto", "/usr/share/fonts/noto-cjk",
                               "/usr/share/fonts/google-noto-cjk", "/usr/share/fonts/opentype/noto-cjk"}) {
        const std::filesystem::path file = std::filesystem::path(folder) / name;
        if (std::filesystem::exists(file)) return file;
    }
    Log::Error("The font {} isn't installed", name);
    return {};
}

class Face {
public:
    explicit Face(bool isBold) {
        const std::filesystem::path file = FindFile(isBold);
        static const FT_Library library = [] {
            FT_Library made = nullptr;
            FT_Init_FreeType(&made);
            return made;
        }();
        if (file.empty() || FT_New_Face(library, file.c_str(), 0, &face) != 0) return;
        FT_Stroker_New(library, &stroker);
        hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
        hb_face_t* shapes = hb_face_create(blob, 0);
        font = hb_font_create(shapes);
        hb_face_destroy(shapes);
        hb_blob_destroy(blob);
    }

    FT_Face face = nullptr;
    FT_Stroker stroker = nullptr;
    hb_font_t* font = nullptr;
};

// They stay for as long as the program runs.
const Face& GetFace(bool isBold) {
    static const std::array faces{Face(false), Face(true)};
    return faces[isBold];
}

struct Page {
    std::shared_ptr<Bitmap> bitmap = std::make_shared<Bitmap>(Image(kPageSize, kPageSize));
    int left = 0, top = 0, rowHeight = 0;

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
    std::map<Font::Look, Font::Drawing> drawings;
    std::vector<Page> pages;
};

Store& GetStore() {
    static Store store;
    return store;
}

void Copy(const FT_Bitmap& from, Image& to, const PixelRect& part) {
    for (unsigned int y = 0; y < from.rows; ++y) {
        const unsigned char* row = from.buffer + static_cast<std::ptrdiff_t>(y) * from.pitch;
        Image::Pixel* target = to.Row(part.top + static_cast<int>(y)) + part.left;
        for (unsigned int x = 0; x < from.width; ++x) target[x] = row[x] * 0x01010101u;
    }
}

Font::Drawing Keep(const FT_BitmapGlyph glyph) {
    const FT_Bitmap& bitmap = glyph->bitmap;
    const int width = static_cast<int>(bitmap.width), height = static_cast<int>(bitmap.rows);
    if (width == 0 || height == 0) return {};
    auto& pages = GetStore().pages;
    std::optional<PixelRect> part;
    if (!pages.empty()) part = pages.back().Take(width, height);
    if (!part) part = pages.emplace_back().Take(width, height);
    if (!part) return {};  // larger than a page: no reader's letter is
    Copy(bitmap, pages.back().bitmap->Edit(part->top, part->bottom), *part);
    return {pages.back().bitmap, *part, glyph->left, glyph->top};
}

Font::Drawing Render(const Font::Look& look) {
    const Face& face = GetFace(look.isBold);
    if (!face.face) return {};
    FT_Set_Char_Size(face.face, 0, look.quarters * 16, 72, 72);
    FT_Glyph glyph = nullptr;
    if (FT_Load_Glyph(face.face, look.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        FT_Get_Glyph(face.face->glyph, &glyph) != 0) {
        return {};
    }
    if (look.outline > 0) {
        FT_Stroker_Set(face.stroker, look.outline * 16, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                       0);
        FT_Glyph_StrokeBorder(&glyph, face.stroker, 0, 1);
    }
    FT_Vector shift{look.shift * 16, 0};
    Font::Drawing drawing;
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &shift, 1) == 0) {
        drawing = Keep(reinterpret_cast<FT_BitmapGlyph>(glyph));
    }
    FT_Done_Glyph(glyph);
    return drawing;
}

}  // namespace

namespace Font {

std::vector<Glyph> Shape(std::string_view text, bool isBold) {
    const Face& face = GetFace(isBold);
    if (!face.font) return {};
    hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), 0, -1);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(face.font, buffer, nullptr, 0);
    unsigned int count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    const float unit = 1 / static_cast<float>(hb_face_get_upem(hb_font_get_face(face.font)));
    std::vector<Glyph> glyphs;
    glyphs.reserve(count);
    for (unsigned int i = 0; i < count; ++i) {
        const hb_glyph_position_t& place = places[i];
        glyphs.push_back({infos[i].codepoint, infos[i].cluster, Vec2(place.x_offset, place.y_offset) * unit,
                          static_cast<float>(place.x_advance) * unit});
    }
    hb_buffer_destroy(buffer);
    return glyphs;
}

const Drawing& Draw(const Look& look) {
    auto& drawings = GetStore().drawings;
    const auto found = drawings.find(look);
    if (found != drawings.end()) return found->second;
    return drawings.emplace(look, Render(look)).first->second;
}

void Tidy() {
    if (GetStore().pages.size() > kMostPages) GetStore() = {};
}

}  // namespace Font
