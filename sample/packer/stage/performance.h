// Performs a chapter on all the ways that its choices open.
#pragma once

#include "sample/packer/screenplay/statement.h"
#include "sample/packer/stage/props.h"
#include "sample/packer/stage/scene.h"

namespace StoryPacker {

// The first sheet begins the chapter. The engine keeps no marks: what a choice changes later on stands in
// sheets of its own.
std::vector<Sheet> Perform(const Screenplay& screenplay, const Props& props, Mistakes& mistakes);

}  // namespace StoryPacker
