// Test scripts that use the whole story format, and functions that build stories or parts of them.
#pragma once

#include "story/model/package/loader.h"

namespace ScriptEngine {

std::string RichXml();
std::string RichJson();

// Returns the story. If it couldn't be read, the test fails.
std::shared_ptr<StoryBody> Checked(const StoryResult& story);

// Reads a TEXT element with these children as a block. Speaker 0 is the reader, speaker 1 is Aoi, who is in
// the picture "aoi.png".
std::shared_ptr<ArticleBlock> BlockOf(std::string_view elements, const StorySettings& settings = {});

// The whole story with its resources as text, for comparisons.
std::string Serialize(const StoryBody& story);

}  // namespace ScriptEngine
