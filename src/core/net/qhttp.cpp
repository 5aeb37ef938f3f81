#include "core/net/qhttp.h"

#include "platform/files/files.h"
#include "platform/log.h"
#include "platform/scene/background.h"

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

int Save(const std::filesystem::path& file, const std::string& bytes) {
    std::error_code error;
    std::filesystem::create_directories(file.parent_path(), error);
    if (error) return CodeOf(error);
    const std::uintmax_t free = std::filesystem::space(file.parent_path(), error).available;
    if (!error && bytes.size() >= free) return QHttp::QHTTP_CODE_SAVE_STORAGE_ERROR;
    return CodeOf(Files::Replace(file, bytes));
}

}  // namespace

Task<> QHttp::ExecDownload(std::filesystem::path savePath) {
    if (exchange_) {
        Log::Error("[QHttp]1インスタンスで2回実行は不可");
        co_return;
    }
    exchange_.emplace(std::move(request_));
    while (!exchange_->IsDone()) co_await NextFrame{};
    code_ = exchange_->Status();
    if (code_ == QHTTP_CODE_SUCCESS && !savePath.empty()) {
        const auto save = [savePath, body = exchange_->Body()] { return Save(savePath, *body); };
        code_ = co_await Background(save);
    }
    isDone_ = true;
}

std::shared_ptr<const std::string> QHttp::Data() const {
    const auto body = exchange_ ? exchange_->Body() : nullptr;
    return body ? body : std::make_shared<const std::string>();
}
