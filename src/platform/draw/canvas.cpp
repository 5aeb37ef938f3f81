/*
 * Rasterises frames in memory and redraws only the area that changed. Canvas::Draw compares the
 * new layers with the last ones, restores the background in the changed area and draws the quads
 * above the cached part again, clipped to that area. DrawQuads takes each quad's clip and bitmap
 * from its batch, and DrawQuad cuts the quad into rows for Scanlines. A blur needs the complete
 * picture below it, so the cache always reaches past the last blur, and filling the cache redraws
 * the whole screen.
 */
#include "platform/draw/canvas.h"

#include "platform/draw/scanlines.h"

namespace {

constexpr int kWideBlur = 4;  // pixels: blurs from this width on are made at half the size; it looks the same

// Converts the middle of a pixel to its position in a quad, from 0 to 1 along both sides.
struct Shape {
    Vec2 origin, across, down;  // in pixels: the upper left corner, and the sides that begin there
    float determinant = 0;

    // Corners 0, 1 and 3 define the shape; corner 2 is taken to complete a parallelogram. The
    // determinant is its signed area, and DrawQuad skips quads where it is almost 0 before Map
    // divides by it.
    explicit Shape(const Quad& quad)
        : origin(quad[0].at),
          across(quad[1].at - quad[0].at),
          down(quad[3].at - quad[0].at),
          determinant(across.x * down.y - across.y * down.x) {}
    // Solves point = origin + x * across + y * down. With across (10, 0), down (0, 20) and the
    // origin at 0, the point (5, 5) gives (100, 50) / 200 = (0.5, 0.25).
    Vec2 Map(Vec2 point) const {
        const Vec2 from = point - origin;
        return Vec2(from.x * down.y - from.y * down.x, across.x * from.y - across.y * from.x) / determinant;
    }
};

struct Range {
    float first, last;
    // Narrows the range to the steps at which value + step * change is between 0 and 1.
    void Limit(float value, float change) {
        // The row runs parallel to this pair of edges, so it lies between them completely or not
        // at all. Dividing by such a small change would be useless.
        if (std::abs(change) < 1e-9f) {
            if (value < 0 || value >= 1) last = first;
            return;
        }
        // The steps at which the value reaches 0 and 1; a negative change swaps their order. A
        // value of 0.05 with a change of 0.1 gives -0.5 and 9.5, which DrawQuad rounds up to steps
        // 0 to 9.
        const float a = -value / change, b = (1 - value) / change;
        first = std::max(first, std::min(a, b));
        last = std::min(last, std::max(a, b));
    }
};

Scanlines::ColorChannels MixTint(Image::Pixel left, Image::Pixel right, float share) {
    Scanlines::ColorChannels mixed{};
    for (int i = 0; i < 4; ++i) {
        const auto a = static_cast<float>(left >> i * 8 & 0xff),
                   b = static_cast<float>(right >> i * 8 & 0xff);
        mixed[i] = a + (b - a) * share;
    }
    return mixed;
}

// The pixels whose middles are inside the quad's bounding box.
PixelRect PixelsOf(const Quad& quad) {
    Vec2 low = quad[0].at, high = low;
    for (const Vertex& corner : quad) {
        low = glm::min(low, corner.at);
        high = glm::max(high, corner.at);
    }
    // Pixel n has its middle at n + 0.5. An edge at 2.5 gives 2 both as a first pixel and as an
    // exclusive end, so quads that share this edge neither overlap nor leave a gap.
    const auto pixel = [](float edge) { return static_cast<int>(std::ceil(edge - 0.5f)); };
    return {pixel(low.x), pixel(low.y), pixel(high.x), pixel(high.y)};
}

// Draws only the pixels in `part`. The calculation still starts at the quad's left edge within `clip`, so
// that each pixel gets the same value as in a complete drawing.
void DrawQuad(Image& image, const Quad& quad, const Image* bitmap, const PixelRect& clip,
              const PixelRect& part) {
    const PixelRect seen = PixelsOf(quad).Intersect(clip), drawn = seen.Intersect(part);
    const Shape shape(quad);
    if (drawn.IsEmpty() || std::abs(shape.determinant) < 1e-6f) return;

    // How far the position in the quad moves for one pixel to the right. It is the same in every
    // row.
    const Vec2 step = shape.Map(shape.origin + Vec2(1, 0));
    const bool isPlain =
        quad[0].color == quad[1].color && quad[1].color == quad[2].color && quad[2].color == quad[3].color;
    const Vec2 size = bitmap ? Vec2(bitmap->width, bitmap->height) : Vec2(0);
    // Texture coordinates run from 0 to 1; multiplied by the bitmap's size they count its pixels.
    const Vec2 texel = quad[0].texel * size;
    const Vec2 texelAcross = (quad[1].texel - quad[0].texel) * size;
    const Vec2 texelDown = (quad[3].texel - quad[0].texel) * size;
    for (int y = drawn.top; y < drawn.bottom; ++y) {
        const Vec2 start = shape.Map({static_cast<float>(seen.left) + 0.5f, static_cast<float>(y) + 0.5f});
        Range range{0, static_cast<float>(seen.right - seen.left)};
        range.Limit(start.x, step.x);
        range.Limit(start.y, step.y);
        // The small margin absorbs rounding errors: a limit of 3.00002 that should be 3 would
        // otherwise round up to 4 and lose a pixel.
        const int first = static_cast<int>(std::ceil(range.first - 1e-4f));
        const int count = static_cast<int>(std::ceil(range.last - 1e-4f)) - first;
        const int left = seen.left + first;
        // Both are counted from `left`, the row's first pixel, and not from the image's edge. If
        // the row misses the quad, `count` is 0 or less and the row is skipped.
        const int begin = std::max(0, drawn.left - left), end = std::min(count, drawn.right - left);
        if (begin >= end) continue;

        const Vec2 place = start + step * static_cast<float>(first);
        Scanlines::Row row{image.Row(y) + left, count};
        row.begin = begin;
        row.end = end;
        row.bitmap = bitmap;
        row.texel = texel + texelAcross * place.x + texelDown * place.y;
        row.texelStep = texelAcross * step.x + texelDown * step.y;
        if (isPlain) {
            row.color = quad[0].color;
        } else {
            // Mixes along the upper and lower sides first, then between them.
            const auto tintAt = [&](Vec2 at) {
                const Scanlines::ColorChannels upper = MixTint(quad[0].color, quad[1].color, at.x);
                const Scanlines::ColorChannels lower = MixTint(quad[3].color, quad[2].color, at.x);
                return upper + (lower - upper) * at.y;
            };
            row.gradientStart = tintAt(place);
            // The step comes from the whole row, not from the drawn part, so a partial redraw gets
            // the same colors. `count` is above 0 here.
            row.gradientStep = (tintAt(place + step * static_cast<float>(count)) - *row.gradientStart) /
                               static_cast<float>(count);
        }
        Scanlines::Draw(row);
    }
}

PixelRect Whole(PixelSize size) { return {0, 0, size.width, size.height}; }

void DrawStretched(const Image& from, Image& to) {
    const PixelRect whole = Whole({to.width, to.height});
    DrawQuad(to, MakeQuad(Vec2(to.width, to.height)), &from, whole, whole);
}

void DrawQuads(Image& image, const DrawList& list, std::size_t from, std::size_t to, const PixelRect& part) {
    const PixelRect whole = Whole({image.width, image.height});
    std::size_t next = from;
    for (const Batch& batch : list.batches) {
        const PixelRect clip = batch.clip ? batch.clip->Intersect(whole) : whole;
        const Image* bitmap = batch.bitmap ? &batch.bitmap->Pixels() : nullptr;
        // `next` runs on across the batches, whose `end` is an index into the whole list. With
        // ends 4 and 10, drawing 6 to 8 skips the first batch and takes quads 6 and 7 with the
        // second one's clip and bitmap.
        for (; next < std::min(to, batch.end); ++next) DrawQuad(image, list.quads[next], bitmap, clip, part);
    }
}

// The number of equal quads at the start of both lists.
std::size_t CountSame(const DrawList& a, const DrawList& b) {
    std::size_t same = 0;
    for (std::size_t i = 0; i < std::min(a.batches.size(), b.batches.size()); ++i) {
        Batch before = a.batches[i];
        const Batch& now = b.batches[i];
        const std::size_t end = std::min(before.end, now.end), longer = std::max(before.end, now.end);
        // A batch that only became longer still counts as equal up to the shorter end. With ends 5
        // and 8, up to five quads can match, and then the check against `longer` stops the loop.
        before.end = now.end;
        if (before != now) break;
        while (same < end && a.quads[same] == b.quads[same]) ++same;
        if (same < longer) break;
    }
    return same;
}

// Finds the first batch that ends after the quad: with ends 4 and 10, quad 4 is in the second. The
// quad must be below the last end, otherwise there is no batch to return.
const Batch& BatchOf(const DrawList& list, std::size_t quad) {
    return *std::ranges::upper_bound(list.batches, quad, {}, &Batch::end);
}

// `most` leaves out the quads that CountSame has already matched. When A A becomes A A A, both are
// matched from the start, so it is 0; counting them again from the end would hide the added quad.
std::size_t CountSameAtEnd(const DrawList& a, const DrawList& b, std::size_t most) {
    for (std::size_t same = 0; same < most; ++same) {
        const std::size_t inA = a.quads.size() - same - 1, inB = b.quads.size() - same - 1;
        if (a.quads[inA] != b.quads[inB]) return same;
        Batch before = BatchOf(a, inA);
        const Batch& now = BatchOf(b, inB);
        before.end = now.end;
        if (before != now) return same;
    }
    return most;
}

PixelRect PixelsOf(const DrawList& list, std::size_t from, std::size_t to) {
    PixelRect all;
    for (std::size_t i = from; i < to; ++i) {
        const PixelRect pixels = PixelsOf(list.quads[i]);
        const Batch& batch = BatchOf(list, i);
        all = all.Unite(batch.clip ? pixels.Intersect(*batch.clip) : pixels);
    }
    return all;
}

// The area in which two frames differ. If their blur differs, that's the whole screen.
PixelRect FindDifference(const std::vector<FrameLayer>& before, const std::vector<FrameLayer>& now,
                         const PixelRect& whole) {
    // This also fails if the number of layers differs, so the index below is valid in both frames.
    if (!std::ranges::equal(before, now, {}, &FrameLayer::blur, &FrameLayer::blur)) return whole;
    PixelRect part;
    for (std::size_t i = 0; i < now.size(); ++i) {
        const DrawList &a = before[i].list, &b = now[i].list;
        const std::size_t first = CountSame(a, b);
        const std::size_t last = CountSameAtEnd(a, b, std::min(a.quads.size(), b.quads.size()) - first);
        // Both areas are needed: the old quads' to erase them, the new quads' to draw them.
        part = part.Unite(PixelsOf(a, first, a.quads.size() - last));
        part = part.Unite(PixelsOf(b, first, b.quads.size() - last));
    }
    return part.Intersect(whole);
}

// The quad's pixels on the screen: a rough measure of the time to draw it.
float CountPixels(const Quad& quad, const PixelRect& whole) {
    const PixelRect seen = PixelsOf(quad).Intersect(whole);
    return seen.IsEmpty()
               ? 0
               : static_cast<float>(seen.right - seen.left) * static_cast<float>(seen.bottom - seen.top);
}

}  // namespace

void DrawInto(Image& image, const DrawList& list) {
    DrawQuads(image, list, 0, list.quads.size(), Whole({image.width, image.height}));
}

void Blur(Image& image, float pixels) {
    // Each halving also halves the blur: 10 becomes 5, then 2.5, which the box blurs handle.
    // Images with a side below this limit go straight to them.
    if (pixels >= kWideBlur && std::min(image.width, image.height) >= kWideBlur) {
        Image half((image.width + 1) / 2, (image.height + 1) / 2);
        DrawStretched(image, half);
        Blur(half, pixels / 2);
        // Emptied first, so that nothing of the sharp picture can stay beneath the blurred one.
        std::ranges::fill(image.pixels, 0);
        DrawStretched(half, image);
        return;
    }
    // Three box blurs in a row are close to a Gaussian blur. Their variances, r (r + 1) / 3 for a radius r,
    // add up.
    float variance = pixels * pixels;
    // Each pass takes an equal share of the variance still missing and solves r (r + 1) / 3 =
    // share for r. For 2 pixels the variance is 4 and the radii become 2, 1 and 2, which add up to
    // 4.67. Since rounding can overshoot, the rest is kept from going below 0 before the root.
    for (int left = 3; left > 0; --left) {
        const float wanted = std::max(0.0f, variance) * 12 / static_cast<float>(left);
        const int radius = static_cast<int>(std::lround((std::sqrt(wanted + 1) - 1) / 2));
        if (radius == 0) continue;
        variance -= static_cast<float>(radius * (radius + 1)) / 3;
        Scanlines::BlurHorizontally(image, radius);
        Scanlines::BlurVertically(image, radius);
    }
}

Canvas::Position Canvas::FindFirstChange(const std::vector<FrameLayer>& before,
                                         const std::vector<FrameLayer>& now) {
    std::size_t layer = 0;
    while (layer < std::min(before.size(), now.size()) && before[layer] == now[layer]) ++layer;
    // One frame's layers are the start of the other's, so the change begins with the next layer.
    if (layer == std::min(before.size(), now.size())) return {layer, 0};
    return {layer, CountSame(before[layer].list, now[layer].list)};
}

// Everything up to the last blur is cached. The unchanged quads above it are cached if drawing them takes
// longer than copying the cached image, which takes as long as drawing the screen once or twice.
Canvas::Position Canvas::FindCacheEnd(const Frame& frame, Position from, Position same) {
    constexpr float kScreensWorthKeeping = 1.5f;
    Position end = from;
    for (std::size_t layer = from.layer; layer < frame.layers.size(); ++layer) {
        // A blur is included even if it lies after `same`. The loop below then adds nothing, and
        // this end is returned.
        if (frame.layers[layer].blur > 0) end = {layer + 1, 0};
    }
    const auto screen = static_cast<float>(frame.size.width) * static_cast<float>(frame.size.height);
    float pixels = 0;
    for (Position at = end; at < same; at = {at.layer + 1, 0}) {
        const std::vector<Quad>& quads = frame.layers[at.layer].list.quads;
        const std::size_t last = at.layer == same.layer ? same.quad : quads.size();
        for (std::size_t i = at.quad; i < last; ++i) pixels += CountPixels(quads[i], Whole(frame.size));
    }
    // For a screen of 480 x 854 the limit is 614,880 pixels. Below it an existing cache stays as
    // it is, and the quads above it are drawn each time.
    return pixels > kScreensWorthKeeping * screen ? same : end;
}

void Canvas::Draw(const Frame& frame, Position from, Position to) {
    for (; from < to; from = {from.layer + 1, 0}) {
        const FrameLayer& layer = frame.layers[from.layer];
        const std::size_t end = from.layer == to.layer ? to.quad : layer.list.quads.size();
        DrawQuads(image_, layer.list, from.quad, end, changedArea_);
        // `to` lies inside this layer, so its blur isn't due yet.
        if (from.layer == to.layer) return;
        if (layer.blur > 0) Blur(image_, layer.blur);
    }
}

// Clears exactly the area that DrawQuads fills afterwards. Without this, translucent quads would
// be blended over their own earlier pixels.
void Canvas::RestoreBackground() {
    if (changedArea_.IsEmpty()) return;
    for (int y = changedArea_.top; y < changedArea_.bottom; ++y) {
        Image::Pixel* row = image_.Row(y);
        if (cachedBackground_) {
            std::copy(cachedBackground_->image.Row(y) + changedArea_.left,
                      cachedBackground_->image.Row(y) + changedArea_.right, row + changedArea_.left);
        } else {
            std::fill(row + changedArea_.left, row + changedArea_.right, 0xff000000);
        }
    }
}

const Image& Canvas::Draw(const Frame& frame) {
    const bool isSameSize = frame.size == PixelSize{image_.width, image_.height};
    if (!isSameSize) {
        image_ = Image(frame.size.width, frame.size.height);
        // With no layers to compare, nothing counts as unchanged.
        lastLayers_.clear();
        cachedBackground_.reset();
    }
    const PixelRect whole = Whole(frame.size);
    const Position same = FindFirstChange(lastLayers_, frame.layers);
    changedArea_ = isSameSize ? FindDifference(lastLayers_, frame.layers, whole) : whole;
    // The cache contains something that has changed since. If a blur is in it, FindCacheEnd asks
    // for a new one, which also widens the changed area.
    if (cachedBackground_ && cachedBackground_->end > same) cachedBackground_.reset();
    Position at = cachedBackground_ ? cachedBackground_->end : Position{};
    const Position cacheEnd = FindCacheEnd(frame, at, same);
    // The cached image must be complete, because later frames may restore any part of it. This has
    // to happen before the background is restored.
    if (cacheEnd > at) changedArea_ = whole;
    RestoreBackground();
    if (cacheEnd > at) {
        Draw(frame, at, cacheEnd);
        cachedBackground_ = {cacheEnd, image_};
        at = cacheEnd;
    }
    Draw(frame, at, {frame.layers.size(), 0});
    lastLayers_ = frame.layers;
    return image_;
}
