// Draws frames into memory.
#pragma once

#include "platform/draw/draw_list.h"

class Canvas {
public:
    // The picture belongs to the canvas and changes with its next frame.
    const Image& Draw(const Frame& frame);

private:
    struct Blurred {
        std::vector<FrameLayer> layers;
        Image image;
    };

    Image image_;
    Blurred blurred_;  // what lies behind a popup rarely changes
};

// Draws one list; exposed for those who need a picture of their own.
void DrawInto(Image& image, const DrawList& list);
void Blur(Image& image, float pixels);  // the standard deviation of the blur
