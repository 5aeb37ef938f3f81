#include "platform/files/data_folder.h"

namespace {
std::filesystem::path current;
}

namespace DataFolder {

void Set(std::filesystem::path folder) { current = std::move(folder); }
const std::filesystem::path& Path() { return current; }

}  // namespace DataFolder
