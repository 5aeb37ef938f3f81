// A vector animation in the Lottie format. Each frame can be drawn at any size.
#pragma once

#include "platform/draw/image.h"

namespace rlottie {
class Animation;
}

class VectorAnimation {
public:
    // Returns a picture that the animation names, as PNG.
    using FindPicture = std::function<std::optional<std::string>(std::string_view name)>;
    // Reads an animation. Null if the data isn't one, or if it is too large or too complex to draw. Opens no
    // files.
    static std::unique_ptr<VectorAnimation> Read(std::string_view data, const FindPicture& find);
    ~VectorAnimation();

    Vec2 Size() const { return size_; }  // in the animation's own units
    int FrameCount() const { return frameCount_; }
    double FrameRate() const { return frameRate_; }
    Image Draw(int frame, PixelSize size) const;  // transparent if drawing would take too long

private:
    VectorAnimation(std::unique_ptr<rlottie::Animation> animation,
                    std::unique_ptr<rlottie::Animation> measuringCopy);

    std::unique_ptr<rlottie::Animation> animation_;
    // A copy without pictures, to measure a frame before it is drawn. It must be a copy, because the library
    // doesn't draw what the same object has already measured.
    std::unique_ptr<rlottie::Animation> measuringCopy_;
    Vec2 size_{0};
    int frameCount_ = 0;
    double frameRate_ = 0;
};
