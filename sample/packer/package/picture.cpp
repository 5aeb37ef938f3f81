#include "sample/packer/package/picture.h"

#include "sample/packer/package/canvas.h"

namespace StoryPacker {
namespace {

// In pixels. The stage is 800 units wide; twice as many pixels are sharp on every phone.
constexpr int kStageWidth = 1600;
constexpr int kStageHeight = 900;

// Drawings of people are 800 by 1000. They extend a little below the stage, with some space above.
constexpr double kPersonWidth = 752;
constexpr double kPersonHeight = 940;
constexpr double kSpaceAbove = 44;

constexpr int kDropWidth = 12;
constexpr int kDropHeight = 96;

// x of a person next to the choices: far enough out that the choices don't cover the face.
constexpr double kAsideRight = 996;
constexpr double kAsideLeft = -178;

constexpr int kFaceSize = 156;
// The area in which the whole person is drawn. It is larger than the icon, so that only the face is visible.
constexpr Area kFace{-111, -61, 378, 473};

std::string_view SuffixOf(Placement shape) {
    if (shape == Placement::AsideRight) return "_aside";
    return shape == Placement::AsideLeft ? "_aside_left" : "";
}

}  // namespace

std::string Picture::FileName() const {
    std::string name = placement == Placement::Empty ? "nobody" : drawingName;
    std::replace(name.begin(), name.end(), '-', '_');
    return fmt::format("{}{}.png", name, SuffixOf(placement));
}

ScriptEngine::Result<std::string> PictureMaker::Make(const Picture& picture) {
    std::unique_lock lock(mutex_);
    DrawnPicture& made = drawnPictures_[picture];
    lock.unlock();
    std::call_once(made.once, [&] { made.png = Draw(picture); });
    return made.png;
}

ScriptEngine::Result<std::string> PictureMaker::Draw(const Picture& picture) const {
    if (picture.placement == Placement::Empty) return Canvas(1, 1).ToPng();
    if (picture.placement == Placement::Particle)
        return MakeWholeDrawing(picture.drawingName, kDropWidth, kDropHeight);

    const bool isWide = picture.placement != Placement::Person;
    Canvas canvas(isWide ? kStageWidth : static_cast<int>(kPersonWidth), kStageHeight);
    const double left = picture.placement == Placement::AsideRight  ? kAsideRight
                        : picture.placement == Placement::AsideLeft ? kAsideLeft
                                                                    : 0;
    const Area area = picture.placement == Placement::Background
                          ? Area{0, 0, kStageWidth, kStageHeight}
                          : Area{left, kSpaceAbove, kPersonWidth, kPersonHeight};
    if (const auto drawn = canvas.Draw(drawingsFolder_ / (picture.drawingName + ".svg"), area); !drawn)
        return drawn.error();
    return canvas.ToPng();
}

ScriptEngine::Result<std::string> PictureMaker::MakeWholeDrawing(const std::string& drawing, int width,
                                                                 int height) const {
    Canvas canvas(width, height);
    const Area area{0, 0, static_cast<double>(width), static_cast<double>(height)};
    if (const auto drawn = canvas.Draw(drawingsFolder_ / (drawing + ".svg"), area); !drawn)
        return drawn.error();
    return canvas.ToPng();
}

ScriptEngine::Result<std::string> PictureMaker::MakeFace(const std::string& drawing) const {
    Canvas canvas(kFaceSize, kFaceSize);
    canvas.Fill(0.85, 0.81, 0.89);
    if (const auto drawn = canvas.Draw(drawingsFolder_ / (drawing + ".svg"), kFace); !drawn)
        return drawn.error();
    return canvas.ToPng();
}

}  // namespace StoryPacker
