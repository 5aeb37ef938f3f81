#include "app/options.h"

#include <cstdlib>

namespace {

std::filesystem::path StandardData() {
    if (const char* data = std::getenv("XDG_DATA_HOME")) return std::filesystem::path(data) / "pirou";
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share/pirou";
}

}  // namespace

std::string_view Options::Help() {
    return "Pirou, a reader for love stories.\n"
           "\n"
           "  --settings FILE  a JSON object with settings to replace, such as {\"API_DOMAIN\": \"…\"}\n"
           "  --data DIR       where the app keeps its files (otherwise ~/.local/share/pirou)\n"
           "  --help           shows this\n";
}

std::optional<std::string> Options::Read(std::span<char* const> arguments) {
    const std::map<std::string_view, std::function<void(const char*)>> withValue{
        {"--settings", [this](const char* value) { settings = value; }},
        {"--data", [this](const char* value) { data = value; }},
    };
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        if (name == "--help") {
            help = true;
            continue;
        }
        const auto option = withValue.find(name);
        if (option == withValue.end()) return fmt::format("there is no option {}", name);
        if (++i == arguments.size()) return fmt::format("{} needs a value", name);
        option->second(arguments[i]);
    }
    if (data.empty()) data = StandardData();
    return std::nullopt;
}
