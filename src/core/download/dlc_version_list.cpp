#include "core/download/dlc_version_list.h"

#include "core/storage/file_utility.h"
#include "core/storage/tc_local_file_access.h"
#include "platform/files/files.h"

namespace Tacet::TcDownloadUtility {

namespace {

std::filesystem::path ListPath() {
    return FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::dlc, "tc_dlc_version_list.dat");
}

}  // namespace

std::optional<std::filesystem::path> DlcFile::LocalPath() const {
    return Files::ResolveInside(FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::dlc), filePath);
}

// An invalid list counts as empty; the next update replaces it.
Task<DlcVersionList> LoadVersionList() {
    const std::optional<std::string> text = co_await TcLocalFileAccess::ReadAsync(ListPath());
    const Json::Tree tree = Json::Parse(text.value_or("[]"));
    const Json::Value content = Json::Object{{"files", tree ? *tree : Json::Value()}};
    Json::Reader reader(content, "version list");
    const std::vector<DlcFile> files = reader.Needed("files", Json::Rule::AllOrNothing);
    DlcVersionList list;
    if (!reader.Ok()) co_return list;
    for (const DlcFile& file : files) list[file.filePath] = file;
    co_return list;
}

Task<std::error_code> SaveVersionList(DlcVersionList list) {
    Json::Array content;
    for (const auto& [path, file] : list) {
        content.push_back(Json::Object{{"file_path", path},
                                       {"file_dir", file.fileDir},
                                       {"hash", file.hash},
                                       {"download_group", std::to_string(file.downloadGroup)}});
    }
    const auto text = std::make_shared<const std::string>(boost::json::serialize(content));
    co_return co_await TcLocalFileAccess::WriteAsync(ListPath(), text);
}

}  // namespace Tacet::TcDownloadUtility
