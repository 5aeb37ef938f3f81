// Checks the parts of a screenplay that depend on earlier choices: "> if", "> else", "> end".
#pragma once

#include "sample/packer/mistake.h"
#include "sample/packer/screenplay/statement.h"

namespace StoryPacker {

// Reports mistakes and returns false unless each condition has an end and a choice with its mark, and none is
// nested.
bool CheckConditions(const Screenplay& screenplay, Mistakes& mistakes);

}  // namespace StoryPacker
