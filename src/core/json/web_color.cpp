#include "core/json/web_color.h"

#include <boost/algorithm/string/predicate.hpp>

std::optional<Color> ParseWebColor(std::string_view text) {
    static constexpr std::pair<std::string_view, std::string_view> kNames[] = {
        {"aqua", "00ffff"},   {"black", "000000"}, {"blue", "0000ff"},   {"fuchsia", "ff00ff"},
        {"gray", "808080"},   {"green", "008000"}, {"lime", "00ff00"},   {"maroon", "800000"},
        {"navy", "000080"},   {"olive", "808000"}, {"purple", "800080"}, {"red", "ff0000"},
        {"silver", "c0c0c0"}, {"teal", "008080"},  {"white", "ffffff"},  {"yellow", "ffff00"}};
    for (const auto& [name, digits] : kNames) {
        if (boost::algorithm::iequals(text, name)) return Color::Parse(digits);
    }
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 3 && text.size() != 4) return Color::Parse(text);
    std::string digits;
    for (const char digit : text) digits.append(2, digit);
    return Color::Parse(digits);
}
