// Makes the reading steps of one TEXT element.
#pragma once

#include <pugixml.hpp>

#include "story/model/xml/speaker_index.h"

namespace ScriptEngine {

// Gives the last step with a text, null when there is none.
Result<std::shared_ptr<ArticlePiece>> GenerateTexts(pugi::xml_node node, const SpeakerIndex& cast,
                                                    bool colorTags, ArticleBlock& block);

// The length of a speaker's mark like "[2]" at the start of the text, 0 when there is none.
std::size_t SpeakerMarkLength(std::string_view text);

// Whether a part of a TEXT_TEXT is a step without a text.
bool IsBlankStep(std::string_view part);

}  // namespace ScriptEngine
