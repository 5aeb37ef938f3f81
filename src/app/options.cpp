/*
 * Turns the command-line arguments into the fields of Options, in one pass from left to right. An
 * argument is a flag, a link, or an option that takes the argument after it as its value; a table
 * pairs these options with the code that stores the value. Reading stops at the first problem and
 * returns its text, and fields that were set before it keep their new values.
 */
#include "app/options.h"

#include <ranges>

#include "app/single_app.h"
#include "platform/parse_number.h"

namespace {

constexpr int kLongestSide = 8192;  // pixels; greatest width and height for --size

// Reads a list such as "2,1".
std::optional<std::vector<int>> ReadNumbers(std::string_view text) {
    std::vector<int> numbers;
    for (const auto part : std::views::split(text, ',')) {
        const auto number = ParseNumber<int>({part.begin(), part.end()});
        // One part that isn't a number from 1 up rejects the whole list: "2,0" gives nullopt, not
        // {2}.
        if (!number || *number < 1) return std::nullopt;
        numbers.push_back(*number);
    }
    return numbers;
}

// Reads a size such as "412x915".
std::optional<PixelSize> ReadSize(std::string_view text) {
    std::string list(text);
    std::ranges::replace(list, 'x', ',');
    const auto sides = ReadNumbers(list);
    // The count must be checked before the maximum, because std::ranges::max needs at least one
    // number.
    if (!sides || sides->size() != 2 || std::ranges::max(*sides) > kLongestSide) return std::nullopt;
    return PixelSize{sides->front(), sides->back()};
}

}  // namespace

std::string_view Options::Help() {
    return "Pirou, a reader for love stories.\n"
           "\n"
           "  LINK             opens this link: pirou://title/1, pirou://title/1/gstory/102, pirou://home/3\n"
           "  --settings FILE  replaces settings. FILE has a JSON object, such as {\"API_DOMAIN\": \"…\"}\n"
           "  --data DIR       keeps the app's files in DIR, which must be empty at the first start.\n"
           "                   Otherwise they are in ~/.local/share/pirou, in a folder for each server\n"
           "  --tour DIR       plays a chapter automatically, and saves pictures and a transcript in DIR\n"
           "  --follow FILE    with --tour: follows the steps in this file (tests/journeys/README.md)\n"
           "  --size 412x915   with --tour: size of the screen in pixels\n"
           "  --choose 2,1     with --tour: which answers to choose; after these, always the first\n"
           "  --devtools       adds a button that opens the developer tools, and logs every server call\n"
           "  --help           lists the options";
}

std::optional<std::string> Options::Read(std::span<char* const> arguments) {
    const auto readAnswers = [this](const char* value) {
        const auto numbers = ReadNumbers(value);
        // A refused list clears the answers, while a refused size leaves windowSize as it was.
        answers = numbers.value_or(std::vector<int>());
        return numbers.has_value();
    };
    const auto readSize = [this](const char* value) {
        const auto size = ReadSize(value);
        windowSize = size.value_or(windowSize);
        return size.has_value();
    };
    const std::map<std::string_view, std::function<bool(const char*)>> withValue{
        {"--settings", [this](const char* value) { return settingsFile = value, true; }},
        {"--data", [this](const char* value) { return dataFolder = value, true; }},
        {"--tour", [this](const char* value) { return tourFolder = value, true; }},
        {"--follow", [this](const char* value) { return journeyFile = value, true; }},
        {"--choose", readAnswers},
        {"--size", readSize},
    };
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        // The set keeps views into the arguments, so these must outlive it. Links and unknown
        // names are added too, but not values, which the loop skips.
        givenOptions.insert(name);
        if (name == "--help" || name == "--devtools") {
            (name == "--help" ? help : devtools) = true;
            continue;
        }
        // Only an argument in the place of a name can be a link; a value with "://" never gets
        // here. A later link replaces an earlier one.
        if (name.find("://") != name.npos) {
            if (name.size() > SingleApp::kMaxLinkLength)
                return fmt::format("the link is longer than {} bytes", SingleApp::kMaxLinkLength);
            link = name;
            continue;
        }
        const auto option = withValue.find(name);
        if (option == withValue.end())
            return fmt::format("unknown option {}; --help lists the options", name);
        // Moves on to the value, whatever it looks like: in "--data --help", the folder is
        // "--help".
        if (++i == arguments.size()) return fmt::format("{} needs a value", name);
        if (option->second(arguments[i])) continue;
        const std::string example =
            name == "--size" ? fmt::format("412x915 (at most {0}x{0})", kLongestSide) : "2,1";
        return fmt::format("{} must be like {}, not {}", name, example, arguments[i]);
    }
    // Checked after the loop, so that the two options can come in either order.
    if (journeyFile && !tourFolder) return "--follow needs --tour, the folder for its pictures";
    return std::nullopt;
}
