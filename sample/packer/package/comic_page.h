// Draws the pages of a comic, with a panel for each text.
#pragma once

#include "sample/packer/stage/scene.h"
#include "story/model/failure.h"

namespace StoryPacker {

constexpr std::size_t kPanelsPerPage = 3;

// Returns a page with these panels as PNG. `drawings` is the folder of the drawings.
ScriptEngine::Result<std::string> DrawComicPage(std::span<const Step> panels,
                                                const std::filesystem::path& drawings);

}  // namespace StoryPacker
