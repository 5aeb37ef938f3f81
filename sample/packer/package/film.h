// Films made of drawings: each moves slowly past and fades into the next, to music.
#pragma once

#include "sample/packer/catalogue/catalogue.h"
#include "story/model/failure.h"

namespace StoryPacker {

ScriptEngine::Result<void> WriteFilm(const FilmPlan& plan, const std::filesystem::path& drawings,
                                     const std::filesystem::path& file);

// Changes with the piece; empty where there is none.
std::string ChecksumOfMusic(const std::string& name);

// A piece of assets/sounds/BGM as MP3, from its beginning to its end.
ScriptEngine::Result<void> WriteMusic(const std::string& name, const std::filesystem::path& file);

}  // namespace StoryPacker
