// Reads single values of a story's JSON form. Stories were written by many tools, so numbers may stand in
// texts and the other way round; a value that doesn't fit counts as missing.
#pragma once

#include "story/model/units/enumerations.h"
#include "story/model/units/point.h"
#include "story/model/units/unit.h"

namespace ScriptEngine {

// Decimal numbers as texts hold them: white space around, an optional sign.
std::optional<int> ToInt(std::string_view text);
std::optional<float> ToFloat(std::string_view text);

// The value as text; none for null, lists and objects.
OptionalText StringParse(const boost::json::value& value);
std::optional<float> FloatParse(const boost::json::value& value);

// None, 0 or false when the key is missing or its value is of no use.
OptionalText StringParse(const boost::json::object& map, std::string_view key);
int IntParse(const boost::json::object& map, std::string_view key);
float FloatParse(const boost::json::object& map, std::string_view key);
bool BoolParse(const boost::json::object& map, std::string_view key);

template <class Enum>
Enum EnumParse(const boost::json::object& map, std::string_view key) {
    return EnumParse<Enum>(StringParse(map, key).value_or(""));
}

// A list of lists of numbers; none when there is no such list.
std::vector<Point> PointsParse(const boost::json::object& map, std::string_view key);

}  // namespace ScriptEngine
