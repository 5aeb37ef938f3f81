// Makes films from drawings, with music. Each drawing moves slowly and fades into the next one.
#pragma once

#include "sample/packer/catalogue/catalogue.h"
#include "story/model/failure.h"

namespace StoryPacker {

// `drawings` is the folder of the drawings.
ScriptEngine::Result<void> WriteFilm(const FilmPlan& plan, const std::filesystem::path& drawings,
                                     const std::filesystem::path& file);

// Empty if there is no such music.
std::string ChecksumOfMusic(const std::string& name);

// Converts a file of assets/sounds/BGM to MP3.
ScriptEngine::Result<void> WriteMusic(const std::string& name, const std::filesystem::path& file);

}  // namespace StoryPacker
