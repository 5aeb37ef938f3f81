#include "app/options.h"

#include <ranges>

#include "app/single_app.h"
#include "platform/parse_number.h"

namespace {

constexpr int kLongestSide = 8192;  // pixels

// "2,1"
std::optional<std::vector<int>> ReadNumbers(std::string_view text) {
    std::vector<int> numbers;
    for (const auto part : std::views::split(text, ',')) {
        const auto number = ParseNumber<int>({part.begin(), part.end()});
        if (!number || *number < 1) return std::nullopt;
        numbers.push_back(*number);
    }
    return numbers;
}

// "412x915"
std::optional<PixelSize> ReadSize(std::string_view text) {
    std::string list(text);
    std::ranges::replace(list, 'x', ',');
    const auto sides = ReadNumbers(list);
    if (!sides || sides->size() != 2 || std::ranges::max(*sides) > kLongestSide) return std::nullopt;
    return PixelSize{sides->front(), sides->back()};
}

}  // namespace

std::string_view Options::Help() {
    return "Pirou, a reader for love stories.\n"
           "\n"
           "  LINK             opens the app there: pirou://title/1, pirou://title/1/gstory/102, "
           "pirou://home/3\n"
           "  --settings FILE  a JSON object with settings to replace, such as {\"API_DOMAIN\": \"…\"}\n"
           "  --data DIR       where the app keeps its files, whatever the server (otherwise\n"
           "                   ~/.local/share/pirou, and apart for each server)\n"
           "  --tour DIR       reads a chapter by itself, and leaves pictures and a transcript there\n"
           "  --follow FILE    with --tour: follows the steps in this file (tests/journeys/README.md)\n"
           "  --size 412x915   with --tour: of the window, in pixels\n"
           "  --choose 2,1     the answers that the tour gives; then always the first\n"
           "  --devtools       a small button above every screen opens the developers' tools\n"
           "  --help           shows this";
}

std::optional<std::string> Options::Read(std::span<char* const> arguments) {
    const auto readAnswers = [this](const char* value) {
        const auto numbers = ReadNumbers(value);
        choose = numbers.value_or(std::vector<int>());
        return numbers.has_value();
    };
    const auto readSize = [this](const char* value) {
        const auto size = ReadSize(value);
        window = size.value_or(window);
        return size.has_value();
    };
    const std::map<std::string_view, std::function<bool(const char*)>> withValue{
        {"--settings", [this](const char* value) { return settings = value, true; }},
        {"--data", [this](const char* value) { return data = value, true; }},
        {"--tour", [this](const char* value) { return tour = value, true; }},
        {"--follow", [this](const char* value) { return follow = value, true; }},
        {"--choose", readAnswers},
        {"--size", readSize},
    };
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        given.insert(name);
        if (name == "--help" || name == "--devtools") {
            (name == "--help" ? help : devtools) = true;
            continue;
        }
        if (name.find("://") != name.npos) {
            if (name.size() > SingleApp::kLongestLink) return "the link is too long";
            link = name;
            continue;
        }
        const auto option = withValue.find(name);
        if (option == withValue.end()) return fmt::format("unknown option {}", name);
        if (++i == arguments.size()) return fmt::format("{} needs a value", name);
        if (!option->second(arguments[i])) return fmt::format("{} can't be {}", name, arguments[i]);
    }
    if (follow && !tour) return "--follow needs --tour, the folder for its pictures";
    return std::nullopt;
}
