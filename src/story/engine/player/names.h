// Puts the names of those who speak and of the reader into a story's texts, which hold marks for them: "[2]",
// "[USER_FIRST_NAME]".
#pragma once

#include "story/engine/site/config.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

void ReplaceNames(StoryBody& story, const std::string& firstName, const std::string& lastName);

}  // namespace ScriptEngine
