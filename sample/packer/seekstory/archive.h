// Writes a zip file from files in memory.
#pragma once

#include "story/model/failure.h"

namespace StoryPacker {

// The contents of files, by their names in the archive.
using ArchiveFiles = std::map<std::string, std::string>;

ScriptEngine::Result<void> WriteArchive(const ArchiveFiles& files, const std::filesystem::path& archive);

}  // namespace StoryPacker
