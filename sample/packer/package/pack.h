// Packs the stories of a folder for the server.
#pragma once

#include "sample/packer/mistake.h"

namespace StoryPacker {

// Reads the content files, screenplays and drawings below `source`, and writes the server's files below
// `target`. If there are mistakes, writes nothing and returns them.
Mistakes PackStories(const std::filesystem::path& source, const std::filesystem::path& target);

}  // namespace StoryPacker
