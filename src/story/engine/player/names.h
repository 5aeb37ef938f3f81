// Replaces the placeholders in a story's texts with the names of the speakers and the reader.
#pragma once

#include "story/engine/site/config.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

void ReplaceNames(StoryBody& story, const std::string& firstName, const std::string& lastName);

}  // namespace ScriptEngine
