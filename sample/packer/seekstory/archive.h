// A zip file that is put together in memory.
#pragma once

#include "story/model/failure.h"

namespace StoryPacker {

// By their names in it.
using ArchiveFiles = std::map<std::string, std::string>;

ScriptEngine::Result<void> WriteArchive(const ArchiveFiles& files, const std::filesystem::path& archive);

}  // namespace StoryPacker
