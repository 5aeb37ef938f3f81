// Downloads files one after another, each into memory and, optionally, to a path on this device. There, a
// file only appears when it is complete.
#pragma once

#include "core/net/http_exchange.h"
#include "core/net/tc_app_config.h"
#include "platform/scene/task.h"

namespace Tacet {

enum class TcDownloadResult {
    None,  // not finished
    Success,
    ErrorUnknown,
    ErrorDownloadTimeout,
    ErrorDownloadConnect,
    ErrorStorage,  // the file can't be saved
};

namespace Core {

// A file to download, and the result.
struct TcDownloadData {
    std::string Url;
    std::filesystem::path SavePath = {};  // if empty, the download isn't saved to a file
    // Appended to the URL without escaping.
    std::vector<std::pair<std::string, std::string>> UrlParam = {};
    HttpExchange::Limit limit = HttpExchange::kFileLimit;

    TcDownloadResult Result = TcDownloadResult::None;
    bool isDeviceFull = false;
    bool mayRetry = false;  // no answer, or an overloaded server: a retry may succeed
    bool isServerBusy = false;
    std::shared_ptr<const std::string> bytes = nullptr;

    std::string GetUrl() const;  // Url with UrlParam
};

class TcDownloadRequest {
public:
    // `timeout`: for how many seconds the server may send nothing.
    explicit TcDownloadRequest(float timeout = TcAppConfig::TACET_DOWNLOAD_TIMEOUT)
        : timeout_(std::lround(timeout * 1000)) {}

    bool Add(TcDownloadData download);  // returns false while the request runs

    // Downloads the files. Stops at the first failure, and the next call continues there. Waits while another
    // request writes one of the files. The request must outlive the task.
    Task<> ConnectStartAsync(std::function<void(float progress)> onProgress,
                             std::function<void(const TcDownloadData&)> onOneRequestEnd);

    std::size_t DownloadedCount() const { return downloadedCount_; }
    std::size_t RequestCount() const { return requests_.size(); }
    bool IsAllCompleted() const { return downloadedCount_ == requests_.size(); }
    bool IsConnect() const { return isConnect_; }  // true while the request runs

private:
    std::chrono::milliseconds timeout_;
    std::vector<TcDownloadData> requests_;
    std::size_t downloadedCount_ = 0;
    bool isConnect_ = false;
};

}  // namespace Core
}  // namespace Tacet
