// Single downloads.
#pragma once

#include "core/download/tc_download_request.h"

namespace Tacet::TcDownloadUtility {

// Returns how it went, and what has arrived.
Task<Core::TcDownloadData> StartDownload(std::string url, std::filesystem::path savePath = {},
                                         std::function<void(float progress)> onProgress = {});

}  // namespace Tacet::TcDownloadUtility
