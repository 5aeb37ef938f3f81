#include "core/download/tc_download_utility.h"

namespace Tacet::TcDownloadUtility {

Task<Core::TcDownloadData> StartDownload(std::string url, std::filesystem::path savePath,
                                         std::function<void(float)> onProgress) {
    Core::TcDownloadRequest request;
    request.Add({.Url = std::move(url), .SavePath = std::move(savePath)});
    Core::TcDownloadData finished;
    const auto keep = [&finished](const Core::TcDownloadData& download) { finished = download; };
    co_await request.ConnectStartAsync(std::move(onProgress), keep);
    co_return finished;
}

}  // namespace Tacet::TcDownloadUtility
