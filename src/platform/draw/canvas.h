// Draws frames into an image in memory.
#pragma once

#include "platform/draw/draw_list.h"

class Canvas {
public:
    // Draws a frame. The returned image belongs to the canvas and changes with the next call.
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
        Position end;  // after the last cached quad
        Image image;
    };

    // Finds the first quad that differs between two frames.
    static Position FindFirstChange(const std::vector<FrameLayer>& before,
                                    const std::vector<FrameLayer>& now);
    // Returns how much of a frame to cache. `from`: end of the part that is cached already. `same`: end of
    // the part that hasn't changed since the last frame.
    static Position FindCacheEnd(const Frame& frame, Position from, Position same);
    void RestoreBackground();  // resets the changed area to the cached background, or to black
    void Draw(const Frame& frame, Position from, Position to);  // draws the quads between two positions

    Image image_;  // the last frame
    PixelRect changedArea_;
    std::vector<FrameLayer> layers_;  // of the last frame
    std::optional<CachedPart> cachedBackground_;
};

// Draws a single list, for callers that need a picture of their own.
void DrawInto(Image& image, const DrawList& list);
void Blur(Image& image, float pixels);  // `pixels`: standard deviation of the blur
