// Reads the values that stand in the children of one element. Names are case-sensitive.
#pragma once

#include <pugixml.hpp>

#include "story/model/units/unit.h"

namespace ScriptEngine {

// None when there is no such child; an empty one gives an empty text.
OptionalText ParseString(pugi::xml_node parent, const char* name);
std::vector<std::string> ParseStrings(pugi::xml_node parent, const char* name);
// 0 when there is no number.
int ParseInt(pugi::xml_node parent, const char* name);
// `missing` when there is no such child, 0 when it holds no number.
float ParseFloat(pugi::xml_node parent, const char* name, float missing = 0);
bool IsYes(pugi::xml_node parent, const char* name);

}  // namespace ScriptEngine
