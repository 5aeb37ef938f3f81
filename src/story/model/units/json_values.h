// Reads single values of a story's JSON. Many tools write stories, so a number may be stored as a string, and
// a string as a number. An unusable value counts as missing.
#pragma once

#include "story/model/units/enumerations.h"
#include "story/model/units/point.h"
#include "story/model/units/unit.h"

namespace ScriptEngine {

// Parse a decimal number with an optional sign, and white space around it.
std::optional<int> ToInt(std::string_view text);
std::optional<float> ToFloat(std::string_view text);

// Converts a value of any type to text. None for null, lists and objects.
OptionalText StringParse(const boost::json::value& value);
// The value as a finite number. None if it can't be converted.
std::optional<float> FloatParse(const boost::json::value& value);

// Read the value of a key. Return none, 0 or false if the key is missing or its value can't be used.
OptionalText StringParse(const boost::json::object& map, std::string_view key);
int IntParse(const boost::json::object& map, std::string_view key);
float FloatParse(const boost::json::object& map, std::string_view key);
bool BoolParse(const boost::json::object& map, std::string_view key);

// Returns the enum value whose name is stored under `key`. If there is none, returns the enum value 0.
template <class Enum>
Enum EnumParse(const boost::json::object& map, std::string_view key) {
    return EnumParse<Enum>(StringParse(map, key).value_or(""));
}

// Reads a list of lists of numbers. Empty if there is no such list.
std::vector<Point> PointsParse(const boost::json::object& map, std::string_view key);

}  // namespace ScriptEngine
