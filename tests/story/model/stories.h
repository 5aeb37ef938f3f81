// Stories that the tests read and write.
#pragma once

#include "story/model/package/loader.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

// A script with a word of every kind: speakers, several scenarios with numbers of their own, questions within
// questions, jumps, and all that can happen on the stage.
extern const std::string_view RICH_XML;

std::shared_ptr<StoryBody> FromXml(std::string_view text, const StorySettings& settings = {});
std::shared_ptr<StoryBody> FromJson(std::string_view text);

// A script of one scenario with these elements in its only TEXT.
std::shared_ptr<StoryBody> FromText(std::string_view elements, const StorySettings& settings = {});
// The block that FromText makes.
std::shared_ptr<ArticleBlock> BlockOf(std::string_view elements, const StorySettings& settings = {});

// All that a story holds, as text to compare and to read in a failed test.
std::string Everything(const StoryBody& story);
std::string Everything(const Unit& unit);

}  // namespace ScriptEngine
