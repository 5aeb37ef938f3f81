#include "sample/packer/package/picture.h"

#include "sample/packer/package/canvas.h"

namespace StoryPacker {
namespace {

// All in pixels. The stage is shown 800 units wide; twice that is sharp on every phone.
constexpr int STAGE_WIDTH = 1600;
constexpr int STAGE_HEIGHT = 900;

// People are drawn 800 by 1000. They reach a little below the stage, and leave some air above.
constexpr double PERSON_WIDTH = 752;
constexpr double PERSON_HEIGHT = 940;
constexpr double AIR = 44;

constexpr int DROP_WIDTH = 12;
constexpr int DROP_HEIGHT = 96;

// Where a person beside the choices begins: so far out that these don't cover the face.
constexpr double ASIDE_RIGHT = 996;
constexpr double ASIDE_LEFT = -178;

constexpr int FACE_SIZE = 156;
constexpr Area FACE{-111, -61, 378, 473};  // where a whole person would stand, the face filling the icon

std::string_view SuffixOf(Shape shape) {
    if (shape == Shape::AsideRight) return "_aside";
    return shape == Shape::AsideLeft ? "_aside_left" : "";
}

}  // namespace

std::string Picture::FileName() const {
    std::string name = shape == Shape::Nobody ? "nobody" : drawing;
    std::replace(name.begin(), name.end(), '-', '_');
    return fmt::format("{}{}.png", name, SuffixOf(shape));
}

ScriptEngine::Result<std::string> PictureMaker::Make(const Picture& picture) {
    std::unique_lock lock(mutex_);
    Made& made = made_[picture];
    lock.unlock();
    std::call_once(made.once, [&] { made.png = Draw(picture); });
    return made.png;
}

ScriptEngine::Result<std::string> PictureMaker::Draw(const Picture& picture) const {
    if (picture.shape == Shape::Nobody) return Canvas(1, 1).Png();
    if (picture.shape == Shape::Drop) return MakePlain(picture.drawing, DROP_WIDTH, DROP_HEIGHT);

    const bool isWide = picture.shape != Shape::Person;
    Canvas canvas(isWide ? STAGE_WIDTH : static_cast<int>(PERSON_WIDTH), STAGE_HEIGHT);
    const double left = picture.shape == Shape::AsideRight  ? ASIDE_RIGHT
                        : picture.shape == Shape::AsideLeft ? ASIDE_LEFT
                                                            : 0;
    const Area area = picture.shape == Shape::Place ? Area{0, 0, STAGE_WIDTH, STAGE_HEIGHT}
                                                    : Area{left, AIR, PERSON_WIDTH, PERSON_HEIGHT};
    if (const auto drawn = canvas.Draw(drawings_ / (picture.drawing + ".svg"), area); !drawn)
        return drawn.error();
    return canvas.Png();
}

ScriptEngine::Result<std::string> PictureMaker::MakePlain(const std::string& drawing, int width,
                                                          int height) const {
    Canvas canvas(width, height);
    const Area area{0, 0, static_cast<double>(width), static_cast<double>(height)};
    if (const auto drawn = canvas.Draw(drawings_ / (drawing + ".svg"), area); !drawn) return drawn.error();
    return canvas.Png();
}

ScriptEngine::Result<std::string> PictureMaker::MakeFace(const std::string& drawing) const {
    Canvas canvas(FACE_SIZE, FACE_SIZE);
    canvas.Fill(0.85, 0.81, 0.89);
    if (const auto drawn = canvas.Draw(drawings_ / (drawing + ".svg"), FACE); !drawn) return drawn.error();
    return canvas.Png();
}

}  // namespace StoryPacker
