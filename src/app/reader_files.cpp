#include "app/reader_files.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "platform/files/data_folder.h"
#include "platform/files/files.h"

namespace {

constexpr char kMark[] = "pirou-data";  // an empty file, which marks a folder as the app's

// Turns "http://127.0.0.1:8080" into "http_127.0.0.1_8080".
std::string NameFor(std::string_view address) {
    std::string name = boost::to_lower_copy(std::string(address));
    if (const std::size_t slashes = name.find("//"); slashes != name.npos) name.erase(slashes, 2);
    std::ranges::replace_if(
        name, [](char letter) { return letter == ':' || letter == '/'; }, '_');
    return name;
}

bool IsMarked(const std::filesystem::path& folder) {
    std::error_code ignored;
    if (std::filesystem::exists(folder / kMark, ignored)) return true;
    // Earlier versions left no mark, but one of these files.
    return std::filesystem::exists(folder / "server/port", ignored) ||
           Files::Read(folder / "preferences").value_or("").starts_with("\n[\"");
}

}  // namespace

std::optional<std::string> ReaderFiles::Claim(const std::filesystem::path& folder) {
    if (folder.empty()) return "--data needs a value";
    std::error_code ignored;  // if the folder can't be used, the app reports it later
    const std::filesystem::directory_iterator files(folder, ignored);
    if (files != end(files) && !IsMarked(folder))
        return fmt::format("{} contains other files, such as {}; choose an empty folder for --data",
                           folder.string(), files->path().filename().string());
    // The mark must be the first file, and not a renamed one: the app may be killed at any moment.
    if (!DataFolder::Set(folder)) std::ofstream(folder / kMark, std::ios::app);
    return std::nullopt;
}

std::filesystem::path ReaderFiles::FolderFor(std::string_view address) {
    return address.empty() ? DataFolder::Path() : DataFolder::Path() / "servers" / NameFor(address);
}
