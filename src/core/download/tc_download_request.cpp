#include "core/download/tc_download_request.h"

#include "core/net/qhttp.h"
#include "platform/log.h"
#include "platform/scene/task_lock.h"

namespace Tacet::Core {

namespace {

constexpr int kOverloadedStatuses[] = {429, 502, 503, 504};

LockedFiles beingSaved;  // files that any running request writes

TcDownloadResult ResultOf(int code) {
    switch (code) {
        case QHttp::QHTTP_CODE_SUCCESS:
            return TcDownloadResult::Success;
        case QHttp::QHTTP_CODE_TIMEOUT:
            return TcDownloadResult::ErrorDownloadTimeout;
        case QHttp::QHTTP_CODE_SAVE_PATH_ERROR:
        case QHttp::QHTTP_CODE_SAVE_IO_ERROR:
        case QHttp::QHTTP_CODE_SAVE_ACCESS_ERROR:
        case QHttp::QHTTP_CODE_SAVE_STORAGE_ERROR:
            return TcDownloadResult::ErrorStorage;
        default:
            return TcDownloadResult::ErrorDownloadConnect;
    }
}

}  // namespace

std::string TcDownloadData::GetUrl() const {
    std::string url = Url;
    for (const auto& [name, value] : UrlParam)
        url += fmt::format("{}{}={}", url.find('?') == url.npos ? '?' : '&', name, value);
    return url;
}

bool TcDownloadRequest::Add(TcDownloadData download) {
    if (isConnect_) {
        Log::Error("ダウンロード中なのでリクエスト追加できません");
        return false;
    }
    requests_.push_back(std::move(download));
    return true;
}

Task<> TcDownloadRequest::ConnectStartAsync(std::function<void(float)> onProgress,
                                            std::function<void(const TcDownloadData&)> onOneRequestEnd) {
    const TaskLock connection(isConnect_);
    if (!connection.HasLock()) {
        Log::Error("ダウンロード中です");
        co_return;
    }
    if (IsAllCompleted()) {
        Log::Error("ダウンロードリクエストがありません。");
        co_return;
    }
    std::set<std::filesystem::path> files;
    for (std::size_t i = downloadedCount_; i < requests_.size(); ++i) {
        if (!requests_[i].SavePath.empty()) files.insert(requests_[i].SavePath);
    }
    TaskFileLock place(beingSaved);
    while (!place.TryLock(files)) co_await NextFrame{};

    while (!IsAllCompleted()) {
        TcDownloadData& download = requests_[downloadedCount_];
        QHttp http(download.GetUrl());
        http.SetTimeout(timeout_);
        http.SetLimit(download.limit);
        co_await http.ExecDownload(download.SavePath, onProgress);
        download.Result = ResultOf(http.Code());
        download.isDeviceFull = http.Code() == QHttp::QHTTP_CODE_SAVE_STORAGE_ERROR;
        download.isServerBusy = std::ranges::count(kOverloadedStatuses, http.Code()) > 0;
        download.mayRetry = download.isServerBusy || HttpExchange::HasNoReply(http.Code());
        download.bytes = http.Data();
        if (onOneRequestEnd) onOneRequestEnd(download);
        download.bytes = nullptr;  // frees memory for the next download
        if (download.Result != TcDownloadResult::Success) co_return;
        ++downloadedCount_;
    }
}

}  // namespace Tacet::Core
