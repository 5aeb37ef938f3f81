// Reads the screenplay of a chapter: see sample/content/stories/README.md.
#pragma once

#include "sample/packer/mistake.h"
#include "sample/packer/screenplay/statement.h"

namespace StoryPacker {

Screenplay ReadScreenplay(const std::filesystem::path& file, std::string_view text, Mistakes& mistakes);

}  // namespace StoryPacker
