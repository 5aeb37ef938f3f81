// Single downloads.
#pragma once

#include "core/download/tc_download_request.h"

namespace Tacet::TcDownloadUtility {

// Returns how it went, and what has arrived.
Task<Core::TcDownloadData> StartDownload(std::string url, std::filesystem::path savePath = {},
                                         std::function<void(float progress)> onProgress = {},
                                         HttpExchange::Limit limit = HttpExchange::kFile);

// For an address that ends in "?" and a version. It is asked for without them, once per version: after that
// the answer comes from the device, and those of older versions go.
Task<Core::TcDownloadData> StartDownloadOrCache(std::string url,
                                                std::function<void(float progress)> onProgress = {});

}  // namespace Tacet::TcDownloadUtility
