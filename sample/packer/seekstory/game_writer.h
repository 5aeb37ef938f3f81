// Writes a game as an archive for the app, with two data files, pictures and music.
#pragma once

#include "sample/packer/package/picture.h"
#include "sample/packer/seekstory/game.h"

namespace StoryPacker {

// The data files in the archive are named after the archive.
ScriptEngine::Result<void> WriteGame(const Game& game, PictureMaker& pictures,
                                     const std::filesystem::path& archive);

}  // namespace StoryPacker
