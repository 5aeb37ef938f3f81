// Loads the stage's pictures by name. Decodes each picture on its first use, and keeps it for some steps
// after its last use.
#pragma once

#include "platform/draw/picture.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine::TextureManager {

void Build(std::shared_ptr<const StoryBody> story);  // sets the story that contains the pictures

// Returns the picture with this name, or null. "a.png" and "a" are the same picture. "face+_a+_b" joins two
// pictures: face_a, with face_b above it. "face-_a-_b" has face_b to the right.
PictureRef Get(std::string_view name);
// Decodes a picture in the background, because it will soon be needed.
void Prepare(std::string_view name);

// Loads one of the app's own pictures, and keeps it until the app ends.
PictureRef LoadFromResources(std::string_view path);

void Sweep();  // call it after each step: deletes pictures that weren't used lately
void Clear();  // deletes all pictures that Get has loaded

}  // namespace ScriptEngine::TextureManager
