// Downloads, one after another, each into memory and, if wanted, into a file. A file appears once all of it
// has arrived.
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
    ErrorStorage,  // it can't be saved
};

namespace Core {

struct TcDownloadData {
    std::string Url;
    std::filesystem::path SavePath = {};  // empty: no file
    // Added to the address as they are.
    std::vector<std::pair<std::string, std::string>> UrlParam = {};
    HttpExchange::Limit limit = HttpExchange::kFile;

    TcDownloadResult Result = TcDownloadResult::None;
    bool isDeviceFull = false;  // it can't be saved for lack of room
    bool mayRetry = false;      // nobody has answered, or can now: the file may well be there
    bool isRefused = false;     // likewise, as the server has too much to do
    std::shared_ptr<const std::string> bytes = nullptr;

    std::string GetUrl() const;
};

class TcDownloadRequest {
public:
    // A server may be silent for `timeout` seconds.
    explicit TcDownloadRequest(float timeout = TcAppConfig::TACET_DOWNLOAD_TIMEOUT)
        : timeout_(std::lround(timeout * 1000)) {}

    bool Add(TcDownloadData download);  // refused while the request runs

    // Ends at the first that fails; the next start goes on with that one. The request must outlive the task.
    // Where others are saving to the same file, it waits for them.
    Task<> ConnectStartAsync(std::function<void(float progress)> onProgress,
                             std::function<void(const TcDownloadData&)> onOneRequestEnd);

    std::size_t DownloadedCount() const { return downloadedCount_; }
    std::size_t RequestCount() const { return requests_.size(); }
    bool IsAllCompleted() const { return downloadedCount_ == requests_.size(); }
    bool IsConnect() const { return isConnect_; }

private:
    std::chrono::milliseconds timeout_;
    std::vector<TcDownloadData> requests_;
    std::size_t downloadedCount_ = 0;
    bool isConnect_ = false;
};

}  // namespace Core
}  // namespace Tacet
