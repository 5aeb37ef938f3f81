// Reads values from the children of an element. Element names are case-sensitive.
#pragma once

#include <pugixml.hpp>

#include "story/model/units/unit.h"

namespace ScriptEngine {

// The text of the child with this name. None if there is no such child. An empty child gives an empty text.
OptionalText ParseString(pugi::xml_node parent, const char* name);
// The texts of all children with this name.
std::vector<std::string> ParseStrings(pugi::xml_node parent, const char* name);
// The number in the child with this name, or 0 if there is none.
int ParseInt(pugi::xml_node parent, const char* name);
// The number in the child with this name: `missing` if there is no such child, 0 if it contains no number.
float ParseFloat(pugi::xml_node parent, const char* name, float missing = 0);
// Whether the child contains "YES".
bool IsYes(pugi::xml_node parent, const char* name);

}  // namespace ScriptEngine
