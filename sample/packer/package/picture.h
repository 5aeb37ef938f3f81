// Converts drawings to the pictures of a package. May be used from any thread.
#pragma once

#include <mutex>

#include "story/model/failure.h"

namespace StoryPacker {

enum class Placement {
    Background,  // fills the stage
    Person,      // cut off at the stage's lower edge
    AsideRight,  // as wide as the stage, with the person at the right, next to the choices
    AsideLeft,
    Particle,  // such as a raindrop
    // One transparent pixel, placed opposite a single person, whom the stage would otherwise centre.
    Empty,
};

// A drawing, and how it is placed in a picture of the package.
struct Picture {
    std::string drawingName;
    Placement placement{};

    // The file name in the package. It has no hyphens, because they make the stage join two pictures.
    std::string FileName() const;
    auto operator<=>(const Picture&) const = default;
};

class PictureMaker {
public:
    explicit PictureMaker(std::filesystem::path drawings) : drawingsFolder_(std::move(drawings)) {}

    // The picture as PNG. Each is drawn only once.
    ScriptEngine::Result<std::string> Make(const Picture& picture);

    ScriptEngine::Result<std::string> MakeWholeDrawing(const std::string& drawing, int width,
                                                       int height) const;

    // A character's face, as an icon for chats.
    ScriptEngine::Result<std::string> MakeFace(const std::string& drawing) const;

private:
    struct DrawnPicture {
        std::once_flag once;
        ScriptEngine::Result<std::string> png;
    };
    ScriptEngine::Result<std::string> Draw(const Picture& picture) const;

    std::filesystem::path drawingsFolder_;
    std::mutex mutex_;
    std::map<Picture, DrawnPicture> drawnPictures_;
};

}  // namespace StoryPacker
