// Writes a game as an archive for the app, with two data files, pictures and music.
#pragma once

#include "sample/packer/package/picture.h"
#include "sample/packer/seekstory/game.h"

namespace StoryPacker {

// The data files get the archive's name.
ScriptEngine::Result<void> WriteGame(const Game& game, PictureMaker& pictures,
                                     const std::filesystem::path& archive);

}  // namespace StoryPacker
