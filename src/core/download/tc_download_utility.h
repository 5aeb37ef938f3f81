// Downloads single files.
#pragma once

#include "core/download/tc_download_request.h"

namespace Tacet::TcDownloadUtility {

// Downloads a file into memory, and saves it if there is a `savePath`.
Task<Core::TcDownloadData> StartDownload(std::string url, std::filesystem::path savePath = {},
                                         std::function<void(float progress)> onProgress = {},
                                         HttpExchange::Limit limit = HttpExchange::kFileLimit);

// Downloads a file, or reads it from the device's cache if this version was downloaded before. The URL ends
// in "?" and the version, which isn't sent to the server. Older versions are deleted.
Task<Core::TcDownloadData> StartDownloadOrCache(std::string url,
                                                std::function<void(float progress)> onProgress = {});

}  // namespace Tacet::TcDownloadUtility
