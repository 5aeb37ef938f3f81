// Where a screenplay can go on: "== name".
#pragma once

#include "sample/packer/mistake.h"
#include "sample/packer/screenplay/statement.h"

namespace StoryPacker {

// Whether a way leads to each. A name may come again, but only for answers that stand below the first one.
bool CheckLabels(const Screenplay& screenplay, Mistakes& mistakes);

}  // namespace StoryPacker
