// Checks the parts of a screenplay that depend on earlier choices: "> if", "> else", "> end".
#pragma once

#include "sample/packer/mistake.h"
#include "sample/packer/screenplay/statement.h"

namespace StoryPacker {

// Reports mistakes in conditions, such as a missing "> end" or a mark that no earlier choice has. Returns
// false if there are any.
bool CheckConditions(const Screenplay& screenplay, Mistakes& mistakes);

}  // namespace StoryPacker
