// Draws frames into an image in memory.
#pragma once

#include "platform/draw/draw_list.h"

class Canvas {
public:
    // The returned image belongs to the canvas and changes with the next call.
    const Image& Draw(const Frame& frame);
    const PixelRect& ChangedArea() const { return changedArea_; }  // the area that the last frame redrew

private:
    // How much of a frame is drawn: the layers before `layer`, with their blur, and the quads before `quad`.
    struct Position {
        std::size_t layer = 0, quad = 0;
        auto operator<=>(const Position&) const = default;
    };
    // The lowest quads of a frame rarely change, so they are drawn once and cached as an image.
    struct CachedPart {
        Position end;
        Image image;
    };

    static Position FindFirstChange(const std::vector<FrameLayer>& before,
                                    const std::vector<FrameLayer>& now);
    // `from`: end of the part that is cached already. `same`: end of the part that hasn't changed since the
    // last frame.
    static Position FindCacheEnd(const Frame& frame, Position from, Position same);
    void RestoreBackground();
    void Draw(const Frame& frame, Position from, Position to);

    Image image_;
    PixelRect changedArea_;
    std::vector<FrameLayer> lastLayers_;
    std::optional<CachedPart> cachedBackground_;
};

// Draws a single list, for callers that need a picture of their own.
void DrawInto(Image& image, const DrawList& list);
void Blur(Image& image, float pixels);  // `pixels`: standard deviation of the blur
