// Reads the pictures in a story's package.
#pragma once

#include "platform/draw/image.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

// Reads a picture, or returns none if the story doesn't have it. `name` is a file name without extension, or
// the name of a joined picture (see TextureManager::Get). May be called from any thread.
std::optional<::Image> ReadPicture(const StoryBody& story, const std::string& name);
std::optional<PixelSize> ReadPictureSize(const StoryBody& story, const std::string& name);

}  // namespace ScriptEngine
