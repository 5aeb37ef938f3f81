// Checks the labels of a screenplay.
#pragma once

#include "sample/packer/mistake.h"
#include "sample/packer/screenplay/statement.h"

namespace StoryPacker {

// Reports labels that can't be reached, and returns false if there are any. Choices and jumps lead to the
// next label with the given name. So if two labels have the same name, only a choice or jump between them
// leads to the second.
bool CheckLabels(const Screenplay& screenplay, Mistakes& mistakes);

}  // namespace StoryPacker
