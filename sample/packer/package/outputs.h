// The files that the packer makes. Only those whose ingredients have changed are made anew, side by side.
#pragma once

#include "sample/packer/mistake.h"
#include "story/model/failure.h"

namespace StoryPacker {

struct Output {
    std::string fingerprint;       // all that it is made of, or sums of it: another fingerprint, another file
    std::filesystem::path source;  // what an author has written, for mistakes
    // Writes it to the given file, in a folder that is there.
    std::function<ScriptEngine::Result<void>(const std::filesystem::path& to)> make;
};
using Outputs = std::map<std::filesystem::path, Output>;  // by their places below the target

ScriptEngine::Result<void> WriteBytes(const std::filesystem::path& to, std::string_view bytes);

// Also takes away what was made before and is no longer asked for. When one can't be made, all stay as they
// were; when the packer is killed, the next run makes the same files again.
void WriteOutputs(const Outputs& outputs, const std::filesystem::path& target, Mistakes& mistakes);

}  // namespace StoryPacker
