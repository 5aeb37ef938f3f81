/*
 * Turns a widget's rectangles, pictures and frames into quads on a draw list. The methods for
 * pictures get a bitmap for the size on the screen and then, like Fill, hand AddRect places in
 * units and a colour with the widget's alpha applied. AddRect converts to pixels and, unless the
 * widget is rotated, snaps to whole ones. Add then drops, passes on, clips or fades each quad as
 * the clip demands. Corners run from the upper left to the upper right, lower right and lower
 * left; texels count from the top, although units count upwards.
 */
#include "platform/draw/painter.h"

#include "platform/draw/canvas.h"
#include "platform/draw/font.h"

namespace {

constexpr float kMostPixels = 1e6f;  // pixels: limit for a picture's side on the screen
constexpr int kPiecesOfTurned = 8;   // at soft edges, a rotated picture is cut into 8 x 8 pieces

// Picks the edge that lies further inside, together with its soft width. `inwards` is 1 for left
// and top, -1 for right and bottom: of right edges at 100 and 80, the one at 80 wins.
Clip::Edge Inner(const Clip::Edge& a, const Clip::Edge& b, float inwards) {
    return (b.at - a.at) * inwards > 0 ? b : a;
}

// Colours are premultiplied, so they must fade together with the alpha. `share` has to be from 0
// to 1, or a channel would spill into the next one. Half of 255 gives 128.
Image::Pixel Scale(Image::Pixel pixel, float share) {
    Image::Pixel scaled = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        scaled |= static_cast<Image::Pixel>(static_cast<float>(pixel >> shift & 0xff) * share + 0.5f)
                  << shift;
    }
    return scaled;
}

// How visible a point is near a clip edge: 0 at the edge, and 1 from `soft` pixels on.
float Depth(float distance, float soft) { return soft > 0 ? std::clamp(distance / soft, 0.0f, 1.0f) : 1; }

// A part of a stretched frame along one axis. `from`, `to`: its place in the frame, in units. `texel`,
// `texels`: start and length of the part of the picture that it shows, from 0 to 1.
struct Slice {
    float from, to;
    float texel, texels;
};

const std::vector<Image::Pixel> kPlain{0xffffffff};  // one white pixel

// Halves go up even below zero (-0.5 becomes 0), so a shape that moves by whole pixels keeps its
// size.
Vec2 ToPixel(Vec2 corner) { return glm::floor(corner + 0.5f); }

using Corners = std::array<Vec2, 4>;

Corners ToWholePixels(const Corners& exact) {
    Corners corners = exact;
    for (Vec2& corner : corners) corner = ToPixel(corner);
    return corners;
}

// On a small screen, a line may be thinner than a pixel. Rounding mustn't make it disappear.
void KeepLine(Corners& corners, const Corners& exact) {
    constexpr float kThinnest = 0.5f;  // pixels: even thinner lines may disappear
    const Vec2 size = glm::abs(exact[2] - exact[0]), middle = (exact[0] + exact[2]) / 2.0f;
    for (const int axis : {0, 1}) {
        if (corners[0][axis] != corners[2][axis] || size[axis] < kThinnest) continue;
        // A line from 10.6 to 11.3 has both sides rounded to 11. Its middle, 10.95, puts the near
        // side at 10, and the far side then moves to 11, so one pixel is filled.
        for (Vec2& corner : corners) corner[axis] = std::floor(middle[axis]);
        for (const int far : {2, axis == 0 ? 1 : 3}) ++corners[far][axis];
    }
}

// Cuts an axis into border, stretched part and border; a `middle` keeps its size too and splits
// the stretched part in two. The borders come already shrunk, so dividing by `scale` gives their
// length in the picture. With length 100, own 30, borders of 10 and scale 1, the frame from 10 to
// 90 shows the picture from 1/3 to 2/3.
std::vector<Slice> CutAxis(float length, float own, float first, float last, float middle, float scale) {
    std::vector<Slice> slices;
    float from = 0, ownFrom = 0;
    const auto add = [&](float to, float ownTo) {
        // An empty slice is left out, but the position in the picture still moves on for the next
        // one.
        if (to > from) slices.push_back({from, to, ownFrom / own, (ownTo - ownFrom) / own});
        from = to;
        ownFrom = ownTo;
    };
    add(first, first / scale);
    if (middle > 0) {
        const float center = (first + length - last) / 2,
                    ownCenter = (first / scale + own - last / scale) / 2;
        add(center - middle / 2, ownCenter - middle / scale / 2);
        add(center + middle / 2, ownCenter + middle / scale / 2);
    }
    add(length - last, own - last / scale);
    add(length, own);
    return slices;
}

}  // namespace

Clip Clip::Within(const Clip& outer) const {
    return {Inner(left, outer.left, 1), Inner(top, outer.top, 1), Inner(right, outer.right, -1),
            Inner(bottom, outer.bottom, -1)};
}

// Each column of the transform is the step in pixels for one unit along x or y, so its length is
// the scale even under rotation. A mirrored widget counts as aligned, one turned by 90 degrees
// doesn't. The tolerance grows with the scale.
Painter::Painter(DrawList& list, const PixelTransform& transform, float alpha, const Clip& clip)
    : list_(list),
      transform_(transform),
      alpha_(alpha),
      clip_(clip),
      pixelsPerUnit_(glm::length(transform[0]), glm::length(transform[1])),
      isAxisAligned_(std::abs(transform[0].y) + std::abs(transform[1].x) <
                     1e-4f * (pixelsPerUnit_.x + pixelsPerUnit_.y)) {}

Image::Pixel Painter::ApplyAlpha(const Color& color) const {
    return Image::ToPixel(color.WithAlpha(color.alpha * alpha_));
}

PixelSize Painter::SizeOnScreen(Vec2 size) const {
    // The lower limit keeps tiny pictures from getting a side of 0, the upper one keeps the
    // conversion to int in range.
    const Vec2 pixels = glm::clamp(glm::round(glm::abs(size) * pixelsPerUnit_), 1.0f, kMostPixels);
    return {static_cast<int>(pixels.x), static_cast<int>(pixels.y)};
}

std::shared_ptr<const Bitmap> Painter::BitmapFor(Picture& picture, Vec2 size) const {
    const PixelSize pixels = SizeOnScreen(size);
    return picture.GetBitmap(pixels.width, pixels.height);
}

void Painter::Fill(const Rect& place, const Color& color) { AddRect(nullptr, place, {}, ApplyAlpha(color)); }

void Painter::Draw(Picture& picture, const Rect& place, const Color& color, const Rect& part) {
    const Image::Pixel tint = ApplyAlpha(color);
    // Leaves before a bitmap is requested for an invisible picture, and before a division by zero.
    if (tint == 0 || part.width == 0 || part.height == 0) return;
    // Size of one full copy of the picture: if `part` is 2 wide and `place` 100, each copy is 50
    // wide, and the loops below draw two columns.
    const Vec2 whole(place.width / part.width, place.height / part.height);
    const BitmapRef bitmap = BitmapFor(picture, whole);
    if (!bitmap) return;
    // A single white pixel needs no bitmap. Fill gets `color` and not `tint`, because it applies
    // the alpha itself.
    if (bitmap->Pixels().pixels == kPlain) return Fill(place, color);
    for (float row = std::floor(part.y); row < part.Top(); ++row) {
        for (float column = std::floor(part.x); column < part.Right(); ++column) {
            const Rect seen = part.Intersect({column, row, 1, 1});
            const Rect cell{place.x + (seen.x - part.x) * whole.x, place.y + (seen.y - part.y) * whole.y,
                            seen.width * whole.x, seen.height * whole.y};
            // `part` counts from the bottom and texels from the top, hence the flip of y.
            AddRect(bitmap, cell, {seen.x - column, 1 - (seen.Top() - row), seen.width, seen.height}, tint);
        }
    }
}

void Painter::DrawRounded(Picture& picture, const Rect& place, const Color& color, const Rect& part,
                          float radius, RoundedPicture& rounded) {
    const BitmapRef whole = BitmapFor(picture, {place.width / part.width, place.height / part.height});
    if (!whole) return;
    // Depending on its position, the picture covers one pixel more or less, so the last one may be cut off.
    // That would be visible in a circle, so circles are made for the exact size.
    const Vec2 covered =
        glm::abs(ToPixel(ToPixels({place.Right(), place.y})) - ToPixel(ToPixels({place.x, place.Top()})));
    const bool isCircle = isAxisAligned_ && 2 * radius >= std::min(place.width, place.height);
    // Rounded up, the size doesn't depend on the position. A picture 10.4 pixels wide gets 11,
    // whether it covers 10 or 11 at the moment, so moving it doesn't require a new bitmap.
    const Vec2 most = glm::ceil(Vec2(place.width, place.height) * pixelsPerUnit_) / pixelsPerUnit_;
    const PixelSize size = isCircle ? SizeOnScreen(covered / pixelsPerUnit_) : SizeOnScreen(most);
    RoundedPicture::Source source{whole, whole->Version(), part, size, radius * pixelsPerUnit_.x};
    // The version is part of the comparison, so a changed picture is rounded again even if its
    // bitmap is the same object.
    if (source != rounded.source) {
        const auto width = static_cast<float>(size.width), height = static_cast<float>(size.height);
        DrawList list;
        list.Add(whole, std::nullopt,
                 MakeQuad({Vec2(0, 0), Vec2(width, 0), Vec2(width, height), Vec2(0, height)},
                          {part.x, 1 - part.Top(), part.width, part.height}, 0xffffffff));
        Image image(size.width, size.height);
        DrawInto(image, list);
        image.RoundCorners(std::min(source.radius, std::min(width, height) / 2));
        rounded = {std::move(source), std::make_shared<Bitmap>(std::move(image))};
    }
    // With 10 of 11 pixels covered, only 10/11 of the bitmap is shown, which cuts off the last
    // pixel instead of squeezing all of them.
    const Vec2 seen = isAxisAligned_ ? glm::min(covered / Vec2(size.width, size.height), 1.0f) : Vec2(1);
    AddRect(rounded.bitmap, place, {0, 0, seen.x, seen.y}, ApplyAlpha(color));
}

void Painter::DrawSliced(Picture& picture, const Rect& place, const Borders& borders, const Color& color) {
    const Image::Pixel tint = ApplyAlpha(color);
    if (tint == 0 || place.width <= 0 || place.height <= 0) return;
    // If the frame is smaller than its corners, they shrink, so that they stay round.
    const float shrink = std::min({1.0f, place.width / std::max(1.0f, borders.left + borders.right),
                                   place.height / std::max(1.0f, borders.top + borders.bottom)});
    const Vec2 size = picture.Size();
    const BitmapRef bitmap = BitmapFor(picture, size * shrink);
    if (!bitmap) return;
    const std::vector<Slice> columns = CutAxis(place.width, size.x, borders.left * shrink,
                                               borders.right * shrink, borders.middle * shrink, shrink);
    const std::vector<Slice> rows =
        CutAxis(place.height, size.y, borders.top * shrink, borders.bottom * shrink, 0, shrink);
    for (const Slice& row : rows) {
        for (const Slice& column : columns) {
            // Slices of rows run downwards from the top of the frame, but units point up.
            AddRect(bitmap,
                    {place.x + column.from, place.Top() - row.to, column.to - column.from, row.to - row.from},
                    {column.texel, row.texel, column.texels, row.texels}, tint);
        }
    }
}

void Painter::AddRect(const BitmapRef& bitmap, const Rect& place, const Rect& texels, Image::Pixel color) {
    if (color == 0) return;
    const Corners exact{ToPixels({place.x, place.Top()}), ToPixels({place.Right(), place.Top()}),
                        ToPixels({place.Right(), place.y}), ToPixels({place.x, place.y})};
    Corners corners = isAxisAligned_ ? ToWholePixels(exact) : exact;
    const bool isWhole = !bitmap || texels == kWholePicture;
    if (isAxisAligned_ && isWhole) KeepLine(corners, exact);
    if (isAxisAligned_ && bitmap && isWhole) {
        // Rounding may have made the area a pixel larger or smaller than the bitmap, which would blur it.
        const Vec2 size = corners[2] - corners[0],
                   own = Vec2(bitmap->Width(), bitmap->Height()) * glm::sign(size);
        // A place from 0.6 to 10.4 rounds to 1 and 10, so 9 pixels, while its bitmap was made for
        // 9.8, so 10. The upper left corner stays and the quad takes the bitmap's size; the sign
        // in `own` keeps mirrored pictures mirrored.
        if (glm::all(glm::lessThanEqual(glm::abs(size - own), Vec2(1)))) {
            corners = {corners[0], corners[0] + Vec2(own.x, 0), corners[0] + own,
                       corners[0] + Vec2(0, own.y)};
        }
    }
    Add(bitmap, MakeQuad(corners, texels, color));
}

void Painter::Add(const BitmapRef& bitmap, const Quad& quad) {
    Vec2 low = quad[0].at, high = low;
    for (const Vertex& corner : quad) {
        low = glm::min(low, corner.at);
        high = glm::max(high, corner.at);
    }
    // Quads without width or height must end here, since AddFading divides by the length of their
    // sides.
    if (high.x <= clip_.left.at || high.y <= clip_.top.at || low.x >= clip_.right.at ||
        low.y >= clip_.bottom.at || low.x == high.x || low.y == high.y) {
        return;
    }
    const Clip& clip = clip_;
    // Beyond the soft zones nothing is cut or faded, so the quad needs no bounds.
    const bool isInside = low.x >= clip.left.at + clip.left.soft && low.y >= clip.top.at + clip.top.soft &&
                          high.x <= clip.right.at - clip.right.soft &&
                          high.y <= clip.bottom.at - clip.bottom.soft;
    if (isInside) return list_.Add(bitmap, std::nullopt, quad);
    const auto pixel = [](const Clip::Edge& edge) { return static_cast<int>(std::round(edge.at)); };
    const PixelRect bounds{pixel(clip.left), pixel(clip.top), pixel(clip.right), pixel(clip.bottom)};
    if (clip.left.soft + clip.top.soft + clip.right.soft + clip.bottom.soft == 0) {
        list_.Add(bitmap, bounds, quad);
    } else {
        AddFading(bitmap, bounds, quad);
    }
}

// The four sides multiply: halfway into two soft edges at a corner, the opacity is 0.25. Outside
// the clip it is 0.
float Painter::OpacityAt(Vec2 at) const {
    return Depth(at.x - clip_.left.at, clip_.left.soft) * Depth(clip_.right.at - at.x, clip_.right.soft) *
           Depth(at.y - clip_.top.at, clip_.top.soft) * Depth(clip_.bottom.at - at.y, clip_.bottom.soft);
}

// Colours change linearly between the corners of a quad, so the quad is cut where the fading begins and ends.
void Painter::AddFading(const BitmapRef& bitmap, const PixelRect& bounds, const Quad& quad) {
    const Vec2 across = quad[1].at - quad[0].at, down = quad[3].at - quad[0].at;
    std::vector<float> columns{0, 1}, rows{0, 1};  // shares of the quad's sides
    if (across.y == 0 && down.x == 0) {
        const auto cut = [](std::vector<float>& cuts, float from, float length, const Clip::Edge& edge,
                            float in) {
            for (const float at : {edge.at, edge.at + edge.soft * in}) {
                // For a quad from 0 to 100 and a left edge at 20 with 10 soft pixels, the cuts are
                // at 0.2 and 0.3. Shares also work for mirrored quads, whose length is negative.
                const float share = (at - from) / length;
                if (share > 0 && share < 1) cuts.push_back(share);
            }
        };
        cut(columns, quad[0].at.x, across.x, clip_.left, 1);
        cut(columns, quad[0].at.x, across.x, clip_.right, -1);
        cut(rows, quad[0].at.y, down.y, clip_.top, 1);
        cut(rows, quad[0].at.y, down.y, clip_.bottom, -1);
    } else {  // rotated: small pieces are accurate enough
        for (int i = 1; i < kPiecesOfTurned; ++i) {
            columns.push_back(static_cast<float>(i) / kPiecesOfTurned);
            rows.push_back(static_cast<float>(i) / kPiecesOfTurned);
        }
    }
    std::ranges::sort(columns);
    std::ranges::sort(rows);
    const auto corner = [&](float x, float y) {
        const Vec2 at = quad[0].at + across * x + down * y;
        // Two opposite corners suffice for the texels, because they form an upright rectangle even
        // if the quad is rotated.
        const Vec2 texel = quad[0].texel + (quad[2].texel - quad[0].texel) * Vec2(x, y);
        return Vertex{at, Scale(quad[0].color, OpacityAt(at)), texel};
    };
    for (std::size_t row = 0; row + 1 < rows.size(); ++row) {
        for (std::size_t column = 0; column + 1 < columns.size(); ++column) {
            const float x0 = columns[column], x1 = columns[column + 1], y0 = rows[row], y1 = rows[row + 1];
            const Quad piece{corner(x0, y0), corner(x1, y0), corner(x1, y1), corner(x0, y1)};
            // Pieces entirely outside the clip have faded to 0 at all corners.
            const bool isSeen =
                std::ranges::any_of(piece, [](const Vertex& each) { return each.color != 0; });
            if (isSeen) list_.Add(bitmap, bounds, piece);
        }
    }
}
