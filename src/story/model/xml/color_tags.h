// Colour tags in texts: "He saw [COLOR #ff0000]red[/COLOR]."
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

// Sets the text's message to `source` without its colour tags, and adds an ActTextColor for each of them.
void ReadColorTags(std::string_view source, ArticleText& text);

// The text's message, with colour tags for its ActTextColor units.
std::string WriteColorTags(const ArticleText& text);

}  // namespace ScriptEngine
