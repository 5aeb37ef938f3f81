// Converts a screenplay to sheets, with all paths that its choices open.
#pragma once

#include "sample/packer/screenplay/statement.h"
#include "sample/packer/stage/chapter_assets.h"
#include "sample/packer/stage/scene.h"

namespace StoryPacker {

// The first sheet is the chapter's start. The engine can't store marks, so if a choice changes a later part,
// that part is in several sheets.
std::vector<Sheet> BuildSheets(const Screenplay& screenplay, const ChapterAssets& assets, Mistakes& mistakes);

}  // namespace StoryPacker
