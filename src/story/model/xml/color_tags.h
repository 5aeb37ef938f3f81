// Colour tags in texts: "He saw [COLOR #ff0000]red[/COLOR]."
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

// Makes `source` the message, its colour tags acts of the text.
void ReadColorTags(std::string_view source, ArticleText& text);

// The way back.
std::string WriteColorTags(const ArticleText& text);

}  // namespace ScriptEngine
