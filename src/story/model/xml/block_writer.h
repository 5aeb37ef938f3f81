// Writes a block as a TEXT element: the counterpart of block_reader.h.
#pragma once

#include <pugixml.hpp>

#include "story/model/settings.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

// Adds the block's contents to `node`, a TEXT element.
void AppendStoryBlock(const ArticleBlock& block, const StorySettings& settings, pugi::xml_node node);

}  // namespace ScriptEngine
