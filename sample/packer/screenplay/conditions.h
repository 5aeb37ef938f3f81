// What is told only to those who made a choice: "> if", "> else", "> end".
#pragma once

#include "sample/packer/mistake.h"
#include "sample/packer/screenplay/statement.h"

namespace StoryPacker {

// Whether each condition has its end and an answer that it asks for, and none stands within another.
bool CheckConditions(const Screenplay& screenplay, Mistakes& mistakes);

}  // namespace StoryPacker
