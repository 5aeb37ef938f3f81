/*
 * Turns a web colour into a Color by bringing short forms to full length, and looks the text up as
 * a name only if its digits can't be parsed.
 */
#include "core/json/web_color.h"

#include <boost/algorithm/string/predicate.hpp>

namespace {

std::optional<Color> FromName(std::string_view name) {
    static constexpr std::pair<std::string_view, std::string_view> kNames[] = {
        {"aqua", "00ffff"},   {"black", "000000"}, {"blue", "0000ff"},   {"fuchsia", "ff00ff"},
        {"gray", "808080"},   {"green", "008000"}, {"lime", "00ff00"},   {"maroon", "800000"},
        {"navy", "000080"},   {"olive", "808000"}, {"purple", "800080"}, {"red", "ff0000"},
        {"silver", "c0c0c0"}, {"teal", "008080"},  {"white", "ffffff"},  {"yellow", "ffff00"}};
    for (const auto& [known, digits] : kNames) {
        if (boost::algorithm::iequals(name, known)) return Color::Parse(digits);
    }
    return std::nullopt;
}

}  // namespace

std::optional<Color> ParseWebColor(std::string_view text) {
    std::string digits(text.substr(text.starts_with('#')));
    if (digits.size() == 3 || digits.size() == 4) {
        // Doubles each digit in place: "f80" becomes "ff80", "ff880", then "ff8800". The step of 2
        // skips the finished pair.
        for (std::size_t place = 0; place < digits.size(); place += 2) digits.insert(place, 1, digits[place]);
    }
    const std::optional<Color> color = Color::Parse(digits);
    // Takes `text`, since `digits` may be altered: "red" has become "rreedd".
    return color ? color : FromName(text);
}
