// Writes a game as the app wants it: an archive with two data files, pictures and music.
#pragma once

#include "sample/packer/package/picture.h"
#include "sample/packer/seekstory/game.h"

namespace StoryPacker {

// The files in it are named after the archive.
ScriptEngine::Result<void> WriteGame(const Game& game, PictureMaker& pictures,
                                     const std::filesystem::path& archive);

}  // namespace StoryPacker
