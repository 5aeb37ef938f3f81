// The pictures of the stage by name. Each is decoded on its first use and kept for some steps after its last.
#pragma once

#include "platform/draw/picture.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine::TextureManager {

void Build(std::shared_ptr<const StoryBody> story);  // the pictures come from its resources

// "a.png" and "a" are the same picture. "face+_a+_b" is face_a with face_b above it, "face-_a-_b" face_a with
// face_b to its right. Null where there is none.
PictureRef Get(std::string_view name);
// It will be needed soon: decodes it beside the frames.
void Prepare(std::string_view name);

// One of the app's pictures, kept until the app ends.
PictureRef LoadFromResources(std::string_view path);

void Sweep();  // one step of the story has passed
void Clear();

}  // namespace ScriptEngine::TextureManager
