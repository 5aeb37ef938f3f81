// The numbers under which apps request and cache scripts.
#pragma once

#include "sample/server/call.h"

namespace Sample::Scripts {

// The script's id, followed by a checksum of its text. When the text changes, apps request the new number
// instead of using their cached file.
std::int64_t NumberOf(const Request& request, const StoryPosition& chapter);

// Returns the file that the packer has written for a requested script. It ignores the checksum in the name,
// so the file always has the current text.
std::filesystem::path FileOf(const std::filesystem::path& asked);

}  // namespace Sample::Scripts
