// Reads the pictures that travel with a story.
#pragma once

#include "platform/draw/image.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

// By its file name without the ending, or made of two: see TextureManager::Get. Nothing where there is none.
// From any thread.
std::optional<::Image> ReadPicture(const StoryBody& story, const std::string& name);
std::optional<PixelSize> ReadPictureSize(const StoryBody& story, const std::string& name);

}  // namespace ScriptEngine
