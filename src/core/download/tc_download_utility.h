// Downloads single files.
#pragma once

#include "core/download/tc_download_request.h"

namespace Tacet::TcDownloadUtility {

// Returns the result and the bytes.
Task<Core::TcDownloadData> StartDownload(std::string url, std::filesystem::path savePath = {},
                                         std::function<void(float progress)> onProgress = {},
                                         HttpExchange::Limit limit = HttpExchange::kFile);

// For a URL that ends in "?" and a version. Downloads each version once, without that ending, and then reads
// it from the device's cache. Older versions are deleted.
Task<Core::TcDownloadData> StartDownloadOrCache(std::string url,
                                                std::function<void(float progress)> onProgress = {});

}  // namespace Tacet::TcDownloadUtility
