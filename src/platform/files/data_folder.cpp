#include "platform/files/data_folder.h"

#include "platform/log.h"

namespace {
std::filesystem::path current;
}

namespace DataFolder {

void Set(std::filesystem::path folder) {
    current = std::move(folder);
    std::error_code error;
    if (!current.empty() && std::filesystem::create_directories(current, error))
        std::filesystem::permissions(current, std::filesystem::perms::owner_all, error);
    if (error) Log::Error("There is no folder for the app's files: {}", error.message());
}
const std::filesystem::path& Path() { return current; }

}  // namespace DataFolder
