// The script of a story of the older kind as an XML tree.
#pragma once

#include <pugixml.hpp>

#include "story/model/failure.h"
#include "story/model/legacy/qstory.h"

namespace ScriptEngine::Legacy {

// The story without its resources.
Result<QStory> ReadScript(const pugi::xml_document& document);

pugi::xml_document WriteScript(const QStory& story);

}  // namespace ScriptEngine::Legacy
