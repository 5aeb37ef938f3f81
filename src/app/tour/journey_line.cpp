/*
 * Splits journey lines into command, words and match number with one regex, and joins them again.
 */
#include "app/tour/journey_line.h"

#include <regex>

std::string JourneyLine::Text() const {
    const std::string text = words.empty() ? command : fmt::format("{} {}", command, words);
    return matchNumber > 1 ? fmt::format("{} #{}", text, matchNumber) : text;
}

std::vector<JourneyLine> ReadLines(std::istream&& file) {
    // The lazy middle group leaves the ending to the last one: "tap Next #3" gives "tap", "Next"
    // and 3. Three digits at most keep std::stoi in range.
    static const std::regex form(R"(\s*(\S+)\s*(.*?)(?:\s+#(\d{1,3}))?\s*)");
    std::vector<JourneyLine> lines;
    std::string text;
    for (int number = 1; std::getline(file, text); ++number) {
        std::smatch parts;
        if (!std::regex_match(text, parts, form) || text[parts.position(1)] == '#') continue;
        lines.push_back({number, parts[1], parts[2], parts[3].matched ? std::stoi(parts[3]) : 1});
    }
    return lines;
}
