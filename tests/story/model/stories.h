// Stories that the tests read.
#pragma once

#include "story/model/package/loader.h"

namespace ScriptEngine {

// Scripts with a word of every kind: speakers, scenarios with numbers of their own, questions within
// questions, jumps, and all that can happen on the stage.
std::string RichXml();
std::string RichJson();

// A story that must be readable.
std::shared_ptr<StoryBody> Checked(const StoryResult& story);

// The block that a TEXT element with these children makes. Speaker 0 is the reader, speaker 1 is Aoi, whom
// "aoi.png" shows.
std::shared_ptr<ArticleBlock> BlockOf(std::string_view elements, const StorySettings& settings = {});

// All that a story holds, resources included, as text to compare and to read in a failed test.
std::string Serialize(const StoryBody& story);

}  // namespace ScriptEngine
