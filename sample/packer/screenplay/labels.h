// Checks the labels of a screenplay, to which choices and jumps lead: "== name".
#pragma once

#include "sample/packer/mistake.h"
#include "sample/packer/screenplay/statement.h"

namespace StoryPacker {

// Choices and jumps lead to the next label with their name. So a label can't be reached if an earlier label
// has the same name and no choice or jump between the two names it. Reports such labels, and returns false if
// there are any.
bool CheckLabels(const Screenplay& screenplay, Mistakes& mistakes);

}  // namespace StoryPacker
