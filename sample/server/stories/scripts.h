// The numbers by which phones ask for scripts, and keep them.
#pragma once

#include "sample/server/call.h"

namespace Sample::Scripts {

// A chapter's own, and behind it the sum of its text: once that is changed, nobody asks any longer for what a
// phone has fetched ahead.
std::int64_t NumberOf(const Request& request, const StoryPosition& chapter);

// The packer's file for a script that is asked for: whatever the sum, the text of today.
std::filesystem::path FileOf(const std::filesystem::path& asked);

}  // namespace Sample::Scripts
