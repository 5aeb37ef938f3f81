/*
 * Runs one HTTP exchange, polled once per frame, and folds the results of the transfer and of the
 * save into one code. ExecAPI comes through here too, with an empty path that skips the save.
 */
#include "core/net/qhttp.h"

#include "core/storage/tc_local_file_access.h"
#include "platform/log.h"

namespace {

int CodeOf(std::error_code error) {
    if (!error) return QHttp::QHTTP_CODE_SUCCESS;
    if (error == std::errc::permission_denied || error == std::errc::read_only_file_system)
        return QHttp::QHTTP_CODE_SAVE_ACCESS_ERROR;
    if (error == std::errc::no_space_on_device) return QHttp::QHTTP_CODE_SAVE_STORAGE_ERROR;
    if (error == std::errc::filename_too_long || error == std::errc::invalid_argument)
        return QHttp::QHTTP_CODE_SAVE_PATH_ERROR;
    return QHttp::QHTTP_CODE_SAVE_IO_ERROR;
}

}  // namespace

Task<> QHttp::ExecDownload(std::filesystem::path savePath, std::function<void(float)> onProgress) {
    if (exchange_) {
        Log::Error("[QHttp]1インスタンスで2回実行は不可");
        co_return;
    }
    // Since exchange_ stays filled from here on, it also marks the object as used.
    exchange_.emplace(std::move(request_));
    while (!exchange_->IsDone()) {
        if (onProgress) onProgress(exchange_->Progress());
        co_await NextFrame{};
    }
    code_ = exchange_->Status();
    // Full progress is reported before the file is written, so 1 doesn't mean that the save
    // succeeded. A full disk still turns 200 into 1003 below.
    if (onProgress && code_ == QHTTP_CODE_SUCCESS) onProgress(1);
    if (code_ == QHTTP_CODE_SUCCESS && !savePath.empty())
        code_ = CodeOf(co_await Tacet::TcLocalFileAccess::WriteAsync(savePath, exchange_->Body()));
    isDone_ = true;
}

std::shared_ptr<const std::string> QHttp::Data() const {
    const auto body = exchange_ ? exchange_->Body() : nullptr;
    return body ? body : std::make_shared<const std::string>();
}
