// Draws frames into memory.
#pragma once

#include "platform/draw/draw_list.h"

class Canvas {
public:
    // The picture belongs to the canvas and changes with its next frame.
    const Image& Draw(const Frame& frame);
    const PixelRect& Changed() const { return changed_; }  // the part that the last frame drew anew

private:
    struct Place {  // between two quads of a frame; before the first one of a layer, the layer below is
                    // blurred
        std::size_t layer = 0, quad = 0;
        auto operator<=>(const Place&) const = default;
    };
    // What lies at the bottom rarely changes: it is drawn once and kept.
    struct Still {
        Place end;
        Image image;
    };

    static Place EndOfSame(const std::vector<FrameLayer>& before, const std::vector<FrameLayer>& now);
    static Place EndOfStill(const Frame& frame, Place from, Place same);
    void Restore();  // the changed part, as it was before anything that moves
    void Draw(const Frame& frame, Place from, Place to);

    Image image_;
    PixelRect changed_;
    std::vector<FrameLayer> layers_;  // that it shows
    std::optional<Still> still_;
};

// Draws one list; exposed for those who need a picture of their own.
void DrawInto(Image& image, const DrawList& list);
void Blur(Image& image, float pixels);  // the standard deviation of the blur
