// Packs the stories of a folder for the server.
#pragma once

#include "sample/packer/mistake.h"

namespace StoryPacker {

// Reads the content files, the screenplays and the drawings below `source`, and writes below `target` what
// the server hands out. With mistakes in the sources nothing is written.
Mistakes PackStories(const std::filesystem::path& source, const std::filesystem::path& target);

}  // namespace StoryPacker
