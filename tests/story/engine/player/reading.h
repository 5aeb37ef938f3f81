// Stories for tests of the engine, and functions that read them.
#pragma once

#include "story/engine/player/player.h"
#include "story/model/package/loader.h"

namespace ScriptEngine {

// Returns the story. If it couldn't be read, the test fails.
std::shared_ptr<StoryBody> Checked(const StoryResult& story);

// A packed story with speakers, questions that follow questions, and sheets whose ends lead to different
// places.
std::shared_ptr<StoryBody> BranchingStory();
// Creates a story from short words: "A S?B,C B >S C | D" has two sheets. Each word is a step of the story,
// with the word as its text and label. "S?B,C" is a question that leads to B or C. ">S" jumps to S, ">2.D" to
// D in the second sheet, ">2." to the start of that sheet, and ">end" to the end of the current one.
std::shared_ptr<StoryBody> Sketch(std::string_view sheets);

// What the player shows: "Aoi: Tea?", "? Yes, No", or nothing.
std::string Seen(const Player& player);

// Everything that is shown if the reader gives these answers, up to the end or the first question without an
// answer.
std::string Read(const std::shared_ptr<StoryBody>& story, const std::vector<int>& answers = {});

}  // namespace ScriptEngine
