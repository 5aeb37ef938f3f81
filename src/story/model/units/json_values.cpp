/*
 * Converts single JSON values to text, numbers, flags and points, whatever type they are stored
 * as. Numbers that have the expected JSON type are taken directly; most others are first turned
 * into text by StringParse and then parsed. The functions with a key build on those for a value
 * and replace a missing or unusable result by none, 0, false or an empty list, so they report no
 * failures.
 */
#include "story/model/units/json_values.h"

#include "platform/parse_number.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

template <class Number>
std::optional<Number> ToNumber(std::string_view text) {
    text = Trim(text);
    // "+5" is parsed as "5". "+-5" keeps its plus sign, as removing it would turn a malformed text
    // into -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    return ParseNumber<Number>(text);
}

}  // namespace

std::optional<int> ToInt(std::string_view text) { return ToNumber<int>(text); }

std::optional<float> ToFloat(std::string_view text) {
    const auto number = ToNumber<float>(text);
    // Infinity and NaN count as no number.
    return number && std::isfinite(*number) ? number : std::nullopt;
}

OptionalText StringParse(const boost::json::value& value) {
    switch (value.kind()) {
        case boost::json::kind::string:
            return std::string(value.get_string());
        case boost::json::kind::int64:
            return fmt::format("{}", value.get_int64());
        case boost::json::kind::uint64:
            return fmt::format("{}", value.get_uint64());
        case boost::json::kind::double_:
            return fmt::format("{}", value.get_double());
        case boost::json::kind::bool_:
            // The capital letter does no harm in BoolParse, which ignores case.
            return value.get_bool() ? "True" : "False";
        default:
            return std::nullopt;
    }
}

std::optional<float> FloatParse(const boost::json::value& value) {
    if (const auto* number = value.if_double()) {
        // A finite double can be too large for a float, for example 1e39, so the check comes after
        // the conversion.
        const auto single = static_cast<float>(*number);
        return std::isfinite(single) ? std::optional(single) : std::nullopt;
    }
    if (const auto* number = value.if_int64()) return static_cast<float>(*number);
    // Null, lists and objects arrive here as an empty text.
    return ToFloat(StringParse(value).value_or(""));
}

OptionalText StringParse(const boost::json::object& map, std::string_view key) {
    const auto* value = map.if_contains(key);
    return value ? StringParse(*value) : std::nullopt;
}

int IntParse(const boost::json::object& map, std::string_view key) {
    const auto* value = map.if_contains(key);
    if (!value) return 0;
    // A number outside the range of int gives 0 instead of being cut off: 4294967297 would
    // otherwise become 1.
    if (const auto* number = value->if_int64())
        return std::in_range<int>(*number) ? static_cast<int>(*number) : 0;
    return ToInt(StringParse(*value).value_or("")).value_or(0);
}

float FloatParse(const boost::json::object& map, std::string_view key) {
    const auto* value = map.if_contains(key);
    return value ? FloatParse(*value).value_or(0) : 0;
}

bool BoolParse(const boost::json::object& map, std::string_view key) {
    const std::string text = StringParse(map, key).value_or("");
    // Setting bit 0x20 makes an ASCII capital small: 'T' (0x54) becomes 't' (0x74). Since
    // std::equal gets both ends, the lengths must match too, and a stored number 1 is false.
    const auto sameLetter = [](char left, char right) { return (left | 0x20) == right; };
    constexpr std::string_view TRUE_TEXT = "true";
    return std::equal(text.begin(), text.end(), TRUE_TEXT.begin(), TRUE_TEXT.end(), sameLetter);
}

std::vector<Point> PointsParse(const boost::json::object& map, std::string_view key) {
    std::vector<Point> points;
    const auto* value = map.if_contains(key);
    const auto* list = value ? value->if_array() : nullptr;
    if (!list) return points;
    for (const auto& entry : *list) {
        // The point is added before its entry is checked, so an unusable entry still gives a
        // default point and later points keep their positions.
        Point& point = points.emplace_back();
        const auto* numbers = entry.if_array();
        if (!numbers || numbers->size() < 3) continue;
        // The fourth number is optional: [1, 2, 3] leaves t at its default. Numbers after the
        // fourth are ignored.
        const std::array targets{&point.x, &point.y, &point.z, &point.t};
        for (std::size_t index = 0; index < targets.size() && index < numbers->size(); ++index) {
            const auto number = FloatParse((*numbers)[index]);
            // The rest of the point keeps its defaults: [1, null, 3] sets only x.
            if (!number) break;
            *targets[index] = *number;
        }
    }
    return points;
}

}  // namespace ScriptEngine
