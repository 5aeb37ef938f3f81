#include "app/reader_files.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "platform/files/data_folder.h"

namespace {

// Turns "http://127.0.0.1:8080" into "http_127.0.0.1_8080".
std::string NameFor(std::string_view address) {
    std::string name = boost::to_lower_copy(std::string(address));
    if (const std::size_t slashes = name.find("//"); slashes != name.npos) name.erase(slashes, 2);
    std::ranges::replace_if(
        name, [](char letter) { return letter == ':' || letter == '/'; }, '_');
    return name;
}

}  // namespace

std::filesystem::path ReaderFiles::FolderFor(std::string_view address) {
    return address.empty() ? DataFolder::Path() : DataFolder::Path() / "servers" / NameFor(address);
}
