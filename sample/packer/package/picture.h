// Turns drawings into the pictures of a package. From any thread.
#pragma once

#include <mutex>

#include "story/model/failure.h"

namespace StoryPacker {

enum class Shape {
    Place,       // fills the stage
    Person,      // stands on it, cut by its lower edge
    AsideRight,  // as wide as the stage: the person makes room for choices
    AsideLeft,
    Drop,    // falls by the hundred
    Nobody,  // one clear pixel: it takes the other side, so that a single person can stand on one
};

struct Picture {
    std::string drawing;
    Shape shape{};

    // In the package. Without hyphens: in a picture's name they ask the stage to join two pictures.
    std::string FileName() const;
    auto operator<=>(const Picture&) const = default;
};

class PictureMaker {
public:
    explicit PictureMaker(std::filesystem::path drawings) : drawings_(std::move(drawings)) {}

    // The picture as PNG. Each is drawn once.
    ScriptEngine::Result<std::string> Make(const Picture& picture);

    // A drawing as it is, in pixels.
    ScriptEngine::Result<std::string> MakePlain(const std::string& drawing, int width, int height) const;

    // Somebody's face, as the icon beside what they write.
    ScriptEngine::Result<std::string> MakeFace(const std::string& drawing) const;

private:
    struct Made {
        std::once_flag once;
        ScriptEngine::Result<std::string> png;
    };
    ScriptEngine::Result<std::string> Draw(const Picture& picture) const;

    std::filesystem::path drawings_;
    std::mutex mutex_;
    std::map<Picture, Made> made_;
};

}  // namespace StoryPacker
