/*
 * Draws laid-out text as one quad per letter, with glyph bitmaps from Font. DrawText chooses size,
 * outline and exactness once for the whole text, and DrawLetter places each glyph by them. Exact
 * glyphs go straight onto whole pixels; others are scaled through the transform like pictures.
 * Both end in Add, which applies the clip.
 */
#include "platform/draw/font.h"
#include "platform/draw/painter.h"

namespace {

constexpr float kLargestLetter = 800;  // pixels: larger letters are stretched

Color Multiply(const Color& a, const Color& b) {
    return {a.red * b.red, a.green * b.green, a.blue * b.blue, a.alpha * b.alpha};
}

}  // namespace

void Painter::DrawText(const TextLayout& text, Vec2 upperLeft, const Color& color, const Outline& outline) {
    const float scale = std::sqrt(pixelsPerUnit_.x * pixelsPerUnit_.y);
    const float wanted = text.Style().size * scale;
    LetterStyle letterStyle;
    // Sizes are in quarters of a pixel: 13.3 pixels become 53 quarters, or 13.25 pixels.
    letterStyle.sizeInQuarters = static_cast<int>(std::lround(std::min(wanted, kLargestLetter) * 4));
    // Also keeps the next division from having a zero divisor.
    if (letterStyle.sizeInQuarters < 4) return;
    letterStyle.unitsPerPixel = text.Style().size * 4 / static_cast<float>(letterStyle.sizeInQuarters);
    // Usually glyphs are made for exactly this size. Rotated or stretched ones are scaled like pictures.
    letterStyle.isExact = isAxisAligned_ && transform_[0].x > 0 && transform_[1].y < 0 &&
                          wanted <= kLargestLetter &&
                          std::abs(pixelsPerUnit_.x - pixelsPerUnit_.y) < 0.01f * pixelsPerUnit_.x;

    letterStyle.outline = static_cast<int>(std::lround(outline.width * scale * 4));
    if (letterStyle.outline > 0 && outline.color.alpha > 0) {
        // All outlines come first, so that none covers the body of a neighbouring letter.
        for (const TextLayout::Letter& letter : text.Letters()) {
            DrawLetter(letter, upperLeft, letterStyle, outline.color);
        }
    }
    letterStyle.outline = 0;
    for (const TextLayout::Letter& letter : text.Letters()) {
        DrawLetter(letter, upperLeft, letterStyle, Multiply(color, letter.color));
    }
    for (const TextLayout::Decoration& stroke : text.Decorations()) {
        const Rect& place = stroke.place;
        Fill({upperLeft.x + place.x, upperLeft.y + place.y, place.width, place.height},
             Multiply(color, stroke.color));
    }
}

void Painter::DrawLetter(const TextLayout::Letter& letter, Vec2 upperLeft, const LetterStyle& letterStyle,
                         const Color& color) {
    const Vec2 place = upperLeft + letter.at, pixel = ToPixels(place);
    // The glyph's column is rounded down, and the rest is passed on in quarters: at x = 7.6, the
    // letter goes to pixel 7 with a shift of 2.
    const float shift = letterStyle.isExact ? std::floor((pixel.x - std::floor(pixel.x)) * 4) : 0;
    const Font::GlyphBitmap& drawing = Font::Draw(
        {letter.glyph, static_cast<std::uint16_t>(letterStyle.sizeInQuarters),
         static_cast<std::uint8_t>(shift), letter.isBold, static_cast<std::uint16_t>(letterStyle.outline)});
    if (!drawing.bitmap) return;
    // Glyphs with colours of their own take only the alpha from the text.
    const Image::Pixel tint = ApplyAlpha(drawing.hasColors ? kWhite.WithAlpha(color.alpha) : color);
    const PixelRect& part = drawing.part;
    const Vec2 size(part.right - part.left, part.bottom - part.top), offset(drawing.left, drawing.top);
    std::array<Vec2, 4> corners{};
    if (letterStyle.isExact) {
        // Pixels count downwards and `top` upwards, so it is subtracted here but added in the
        // units below.
        const Vec2 corner(std::floor(pixel.x) + offset.x, std::round(pixel.y) - offset.y);
        corners = {corner, corner + Vec2(size.x, 0), corner + size, corner + Vec2(0, size.y)};
    } else {
        const Vec2 corner = place + offset * letterStyle.unitsPerPixel,
                   far = corner + Vec2(size.x, -size.y) * letterStyle.unitsPerPixel;
        corners = {ToPixels(corner), ToPixels({far.x, corner.y}), ToPixels(far), ToPixels({corner.x, far.y})};
    }
    const Vec2 page(drawing.bitmap->Width(), drawing.bitmap->Height());
    const Vec2 texel = Vec2(part.left, part.top) / page, texels = size / page;
    Add(drawing.bitmap, MakeQuad(corners, {texel.x, texel.y, texels.x, texels.y}, tint));
}
