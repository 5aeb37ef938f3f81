/*
 * Keeps one process-wide path that Set stores and Path returns; DefaultPath only computes a
 * suggestion and changes nothing.
 */
#include "platform/files/data_folder.h"

#include <cstdlib>

namespace {
std::filesystem::path current;
}

namespace DataFolder {

std::error_code Set(std::filesystem::path folder) {
    current = std::move(folder);
    std::error_code error;
    // create_directories returns false for a folder that already exists, so its permissions stay
    // as they are.
    if (!current.empty() && std::filesystem::create_directories(current, error))
        std::filesystem::permissions(current, std::filesystem::perms::owner_all, error);
    return error;
}
const std::filesystem::path& Path() { return current; }

std::filesystem::path DefaultPath(std::string_view program) {
    const auto named = [](const char* variable) {
        const char* folder = std::getenv(variable);
        // getenv gives null for an unset variable, so unset and empty count alike.
        return std::filesystem::path(folder ? folder : "");
    };
    if (const auto data = named("XDG_DATA_HOME"); !data.empty()) return data / program;
    const auto home = named("HOME");
    return (home.empty() ? "." : home) / ".local/share" / program;
}

}  // namespace DataFolder
