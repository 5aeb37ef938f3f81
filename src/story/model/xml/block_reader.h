// Converts a TEXT element to a block of the story.
#pragma once

#include <pugixml.hpp>

#include "story/model/settings.h"
#include "story/model/xml/speaker_index.h"

namespace ScriptEngine {

// `selector` is the scenario's question, or null. It is added to the block if its BeginLabel is the block's
// label.
Result<std::shared_ptr<ArticleBlock>> GenerateBlock(pugi::xml_node node, std::string label,
                                                    const SpeakerIndex& speakers,
                                                    const StorySettings& settings,
                                                    const std::shared_ptr<ArticleSelector>& selector);

}  // namespace ScriptEngine
