// The contents of a frame for the renderer: parallelograms with a bitmap or a colour, from back to front.
#pragma once

#include "platform/draw/bitmap.h"

using BitmapRef = std::shared_ptr<const Bitmap>;

struct Vertex {
    Vec2 at;             // pixels, from the upper left corner of the screen
    Image::Pixel color;  // premultiplied by alpha; the bitmap's colours are multiplied by it
    Vec2 texel;          // position in the bitmap, from 0 to 1, from its upper left corner
    bool operator==(const Vertex&) const = default;
};

using Quad = std::array<Vertex, 4>;  // corners: upper left, upper right, lower right, lower left

// Makes a quad that shows a part of the bitmap: `texels`, from 0 to 1, from its upper left corner.
inline Quad MakeQuad(const std::array<Vec2, 4>& corners, const Rect& texels, Image::Pixel color) {
    const float right = texels.x + texels.width, lower = texels.y + texels.height;
    return {Vertex{corners[0], color, {texels.x, texels.y}}, Vertex{corners[1], color, {right, texels.y}},
            Vertex{corners[2], color, {right, lower}}, Vertex{corners[3], color, {texels.x, lower}}};
}
inline Quad MakeQuad(Vec2 size) {  // the whole bitmap at this size
    return MakeQuad({Vec2(0), Vec2(size.x, 0), size, Vec2(0, size.y)}, {0, 0, 1, 1}, 0xffffffff);
}

struct PixelRect {
    int left = 0, top = 0, right = 0, bottom = 0;  // `right` and `bottom` are the first pixels outside
    bool operator==(const PixelRect&) const = default;

    bool IsEmpty() const { return left >= right || top >= bottom; }
    PixelRect Intersect(const PixelRect& other) const {
        return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
                std::min(bottom, other.bottom)};
    }
    PixelRect Unite(const PixelRect& other) const {
        if (IsEmpty() || other.IsEmpty()) return IsEmpty() ? other : *this;
        return {std::min(left, other.left), std::min(top, other.top), std::max(right, other.right),
                std::max(bottom, other.bottom)};
    }
};

// Consecutive quads with the same bitmap and the same clip area.
struct Batch {
    BitmapRef bitmap;  // null: only the colour
    std::uint32_t version = 0;
    std::optional<PixelRect> clip;  // only this area is drawn; none: everything
    std::size_t end = 0;            // index after its last quad; it begins at the end of the previous batch
    bool operator==(const Batch&) const = default;
};

struct DrawList {
    std::vector<Quad> quads;
    std::vector<Batch> batches;
    bool operator==(const DrawList&) const = default;

    void Add(const BitmapRef& bitmap, const std::optional<PixelRect>& clip, const Quad& quad) {
        if (clip && clip->IsEmpty()) return;
        if (batches.empty() || batches.back().bitmap != bitmap || batches.back().clip != clip) {
            batches.push_back({bitmap, bitmap ? bitmap->Version() : 0, clip, quads.size()});
        }
        quads.push_back(quad);
        batches.back().end = quads.size();
    }
};

// Everything that one camera draws.
struct FrameLayer {
    DrawList list;
    float blur = 0;  // pixels: blurs this layer and all below it
    bool operator==(const FrameLayer&) const = default;
};

// The contents of the whole screen, from back to front.
struct Frame {
    PixelSize size;
    std::vector<FrameLayer> layers;
};
