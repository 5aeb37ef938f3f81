#include "core/download/tc_download_utility.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/net/crypt.h"
#include "core/storage/file_utility.h"
#include "core/storage/tc_local_file_access.h"
#include "platform/files/data_folder.h"

namespace Tacet::TcDownloadUtility {

namespace {

// The file's name consists of the hashes of the address and the version.
std::filesystem::path CachePath(std::string_view address, std::string_view version) {
    if (version.empty() || DataFolder::Path().empty()) return {};
    const std::string key = boost::to_upper_copy(Crypt::CalcSHA1(address)) + "_";
    return DataFolder::Path() / "temporary" / (key + boost::to_upper_copy(Crypt::CalcMD5(version)));
}

void DeleteOtherVersions(const std::filesystem::path& file) {
    const std::string name = file.filename();
    const std::string key = name.substr(0, name.find('_') + 1);
    std::error_code error;  // set if the folder doesn't exist yet
    for (const auto& entry : std::filesystem::directory_iterator(file.parent_path(), error)) {
        const std::string other = entry.path().filename();
        if (other != name && other.starts_with(key)) FileUtility::DeleteFile(entry.path());
    }
}

}  // namespace

Task<Core::TcDownloadData> StartDownload(std::string url, std::filesystem::path savePath,
                                         std::function<void(float)> onProgress, HttpExchange::Limit limit) {
    Core::TcDownloadRequest request;
    request.Add({.Url = std::move(url), .SavePath = std::move(savePath), .limit = limit});
    Core::TcDownloadData finished;
    const auto keep = [&finished](const Core::TcDownloadData& download) { finished = download; };
    co_await request.ConnectStartAsync(std::move(onProgress), keep);
    co_return finished;
}

Task<Core::TcDownloadData> StartDownloadOrCache(std::string url, std::function<void(float)> onProgress) {
    const std::size_t mark = url.rfind('?');
    const bool hasVersion = mark != url.npos && mark > 0;
    const std::string address = hasVersion ? url.substr(0, mark) : url;
    const std::filesystem::path file = CachePath(address, hasVersion ? url.substr(mark + 1) : "");
    if (!file.empty()) {
        if (auto bytes = co_await TcLocalFileAccess::ReadAsync(file)) {
            co_return Core::TcDownloadData{.Url = address,
                                           .Result = TcDownloadResult::Success,
                                           .bytes = std::make_shared<const std::string>(std::move(*bytes))};
        }
        DeleteOtherVersions(file);
    }
    co_return co_await StartDownload(address, file, std::move(onProgress));
}

}  // namespace Tacet::TcDownloadUtility
