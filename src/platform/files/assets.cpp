/*
 * Looks up a relative path in a list of folders that starts with PIROU_ASSETS. Find returns the
 * first regular file, so the order of the list decides.
 */
#include "platform/files/assets.h"

#include "platform/files/files.h"

namespace {

std::vector<std::filesystem::path>& All() {
    static std::vector<std::filesystem::path> folders{PIROU_ASSETS};
    return folders;
}

}  // namespace

namespace Assets {

std::optional<std::filesystem::path> Find(std::string_view path) {
    for (const std::filesystem::path& folder : All()) {
        const auto file = Files::ResolveInside(folder, path);
        std::error_code ignored;  // an invalid name counts as a missing file
        if (file && std::filesystem::is_regular_file(*file, ignored)) return file;
    }
    return std::nullopt;
}

// Inserted at the front, the folder added last wins.
void AddFolder(std::filesystem::path folder) { All().insert(All().begin(), std::move(folder)); }

}  // namespace Assets
