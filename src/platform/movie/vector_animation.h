// A drawing that moves, in the Lottie format. Each of its frames can be drawn at any size.
#pragma once

#include "platform/draw/image.h"

namespace rlottie {
class Animation;
}

class VectorAnimation {
public:
    // The pictures in it are those that `find` has, as PNG: it opens no files. Nothing where the data isn't
    // an animation.
    using FindPicture = std::function<std::optional<std::string>(std::string_view name)>;
    static std::unique_ptr<VectorAnimation> Read(std::string_view data, const FindPicture& find);
    ~VectorAnimation();

    Vec2 Size() const { return size_; }  // in the units of its drawing
    int Frames() const { return frames_; }
    double Rate() const { return rate_; }         // frames a second
    Image Draw(int frame, PixelSize size) const;  // empty where it would take long: a line that has no end

private:
    VectorAnimation(std::unique_ptr<rlottie::Animation> animation, std::unique_ptr<rlottie::Animation> scout);

    std::unique_ptr<rlottie::Animation> animation_;
    // Tells where lines lead before they are drawn: the other one would leave out what it has told of.
    std::unique_ptr<rlottie::Animation> scout_;
    Vec2 size_{0};
    int frames_ = 0;
    double rate_ = 0;
};
