/*
 * Handles files by name in one root folder, which SetRootDir must set first. Exists, LoadBytes,
 * Save and Delete get their path from GetPath, so a name that it refuses counts as a missing file
 * or a failed write. ListupFiles walks the folder itself.
 */
#include "story/engine/resources/download_client.h"

#include "platform/files/files.h"
#include "platform/run_state.h"
#include "story/engine/site/log.h"

namespace ScriptEngine::DownloadClient {
namespace {
RunState<std::filesystem::path> rootDir;
}  // namespace

const std::filesystem::path& RootDir() { return *rootDir; }

void SetRootDir(std::filesystem::path folder) { rootDir = std::move(folder); }

std::optional<std::filesystem::path> GetPath(std::string_view name) {
    // An empty root means that no folder is set, so no name has a path.
    return rootDir->empty() ? std::nullopt : Files::ResolveInside(*rootDir, name);
}

bool Exists(std::string_view name) {
    const auto path = GetPath(name);
    std::error_code error;
    // With the error argument, a failed query gives false instead of an exception.
    return path && std::filesystem::is_regular_file(*path, error);
}

std::optional<std::string> LoadBytes(std::string_view name) {
    const auto path = GetPath(name);
    return path ? Files::Read(*path) : std::nullopt;
}

bool Save(std::string_view name, std::string_view bytes) {
    const auto path = GetPath(name);
    const std::error_code error =
        path ? Files::Write(*path, bytes) : std::make_error_code(std::errc::invalid_argument);
    if (error) Log::Error("DownloadClient.Save()[error]: {}", error.message());
    return !error;
}

void Delete(std::string_view name) {
    const auto path = GetPath(name);
    std::error_code error;
    // The result is false if there was nothing to delete, so only real deletions are logged.
    if (path && std::filesystem::remove(*path, error)) Log::Info("DownloadClient.Delete(): name={}", name);
}

std::vector<std::filesystem::path> ListupFiles(std::string_view extension) {
    std::vector<std::filesystem::path> files;
    std::error_code error;
    // If the folder can't be opened, the loop has no entries and the list stays empty.
    for (const auto& entry : std::filesystem::directory_iterator(*rootDir, error)) {
        if (entry.is_regular_file(error) && entry.path().extension() == fmt::format(".{}", extension))
            files.push_back(entry.path());
    }
    return files;
}

}  // namespace ScriptEngine::DownloadClient
