// Writes the packer's output files in parallel. Files whose sources haven't changed are kept.
#pragma once

#include "sample/packer/mistake.h"
#include "story/model/failure.h"

namespace StoryPacker {

struct Output {
    std::string fingerprint;       // its sources, or their checksums; if they change, the file is rebuilt
    std::filesystem::path source;  // the author's file, for messages about mistakes
    // Writes the output to the given file, whose folder exists.
    std::function<ScriptEngine::Result<void>(const std::filesystem::path& to)> write;
};
using Outputs = std::map<std::filesystem::path, Output>;  // by path in the target folder

ScriptEngine::Result<void> WriteBytes(const std::filesystem::path& to, std::string_view bytes);

// Writes the outputs whose sources have changed, and deletes earlier files that aren't in `outputs`. If a
// file can't be made, all files stay unchanged. If the packer is killed, its next run builds the same files
// again.
void WriteOutputs(const Outputs& outputs, const std::filesystem::path& target, Mistakes& mistakes);

}  // namespace StoryPacker
