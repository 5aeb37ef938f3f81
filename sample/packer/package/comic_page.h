// Draws a comic: a picture for each page, with a panel for each thing that happens or is said.
#pragma once

#include "sample/packer/stage/scene.h"
#include "story/model/failure.h"

namespace StoryPacker {

constexpr std::size_t kPanels = 3;  // of a page

// As PNG.
ScriptEngine::Result<std::string> DrawComicPage(std::span<const Step> panels,
                                                const std::filesystem::path& drawings);

}  // namespace StoryPacker
