// Checks the labels of a screenplay, to which choices and jumps lead: "== name".
#pragma once

#include "sample/packer/mistake.h"
#include "sample/packer/screenplay/statement.h"

namespace StoryPacker {

// Reports labels that can't be reached, and returns false if there are any. A name may be used again, but
// only for choices and jumps after its first use.
bool CheckLabels(const Screenplay& screenplay, Mistakes& mistakes);

}  // namespace StoryPacker
