// Creates the reading steps of a TEXT element.
#pragma once

#include <pugixml.hpp>

#include "story/model/xml/speaker_index.h"

namespace ScriptEngine {

// Appends the reading steps of a TEXT element to `block`. Returns the last step that has a text or, if the
// TEXT_MODE is FULL, the only step. Null if there is neither.
Result<std::shared_ptr<ArticlePiece>> GenerateTexts(pugi::xml_node node, const SpeakerIndex& speakers,
                                                    bool colorTags, ArticleBlock& block);

// The length of a speaker's placeholder such as "[2]" at the start of the text, or 0.
std::size_t SpeakerPlaceholderLength(std::string_view text);

// Whether this part of a TEXT_TEXT is a step without text.
bool IsBlankStep(std::string_view part);

}  // namespace ScriptEngine
