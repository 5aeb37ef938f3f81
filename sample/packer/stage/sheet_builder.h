// Converts a screenplay to sheets, for all paths through the chapter.
#pragma once

#include "sample/packer/screenplay/statement.h"
#include "sample/packer/stage/chapter_assets.h"
#include "sample/packer/stage/scene.h"

namespace StoryPacker {

// The first sheet is the chapter's start. The engine can't remember an answer for later conditions. So a part
// that depends on an earlier answer is written several times: in one sheet for each case.
std::vector<Sheet> BuildSheets(const Screenplay& screenplay, const ChapterAssets& assets, Mistakes& mistakes);

}  // namespace StoryPacker
