// Stories for the tests of the engine, and a reader for them.
#pragma once

#include "story/engine/player/player.h"
#include "story/model/package/loader.h"

namespace ScriptEngine {

// A story that must be readable.
std::shared_ptr<StoryBody> Checked(const StoryResult& story);

// A story with speakers, questions within questions, and ends of sheets that lead to different places. It
// comes out of its package.
std::shared_ptr<StoryBody> BranchingStory();
// A story in a few letters: "A S?B,C B >S C | D" has two sheets. Each word is a piece with that text and
// label; "S?B,C" asks and leads to B or C, ">S" jumps there, ">2.D" to D in the second sheet, ">2." to its
// start, and
// ">end" is the end of its sheet.
std::shared_ptr<StoryBody> Sketch(std::string_view sheets);

// What the player shows: "Aoi: Tea?", "? Yes, No", or nothing.
std::string Seen(const Player& player);

// All that a reader with these answers sees, up to the end or to a question without an answer.
std::string Read(const std::shared_ptr<StoryBody>& story, const std::vector<int>& answers = {});

}  // namespace ScriptEngine
