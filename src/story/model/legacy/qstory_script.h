// Converts the script of a story in the older format from and to an XML tree.
#pragma once

#include <pugixml.hpp>

#include "story/model/failure.h"
#include "story/model/legacy/qstory.h"

namespace ScriptEngine::Legacy {

// Reads the story without its resources.
Result<QStory> ReadScript(const pugi::xml_document& document);

pugi::xml_document WriteScript(const QStory& story);

}  // namespace ScriptEngine::Legacy
