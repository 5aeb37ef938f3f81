// An HTTP request whose reply can be saved to a file.
#pragma once

#include "core/net/http_exchange.h"
#include "platform/scene/task.h"

class QHttp {
public:
    // Code() returns one of these values, or HttpExchange::Status().
    static constexpr int QHTTP_CODE_SUCCESS = 200;
    static constexpr int QHTTP_CODE_TIMEOUT = HttpExchange::kTimeout;
    static constexpr int QHTTP_CODE_SAVE_PATH_ERROR = 1000;     // the path is invalid or too long
    static constexpr int QHTTP_CODE_SAVE_IO_ERROR = 1001;       // any other error while the file is saved
    static constexpr int QHTTP_CODE_SAVE_ACCESS_ERROR = 1002;   // the folder is read-only
    static constexpr int QHTTP_CODE_SAVE_STORAGE_ERROR = 1003;  // the disk is full

    explicit QHttp(std::string url) { request_.url = std::move(url); }

    void SetTimeout(std::chrono::milliseconds timeout) { request_.timeout = timeout; }
    void SetLimit(HttpExchange::Limit limit) { request_.limit = limit; }
    void SetHeader(std::string key, std::string value) {
        request_.headers.emplace_back(std::move(key), std::move(value));
    }
    void SetParam(std::string key, std::string value) {  // a form field; the fields keep their order
        request_.form.emplace_back(std::move(key), std::move(value));
    }

    // ExecAPI keeps the reply in memory, see Data(). ExecDownload saves it to a file. Call one of them, and
    // only once per object. The object must outlive the task. If Code() is 200 afterwards, the file is
    // complete, otherwise nothing was written.
    Task<> ExecAPI() { return ExecDownload({}); }
    Task<> ExecDownload(std::filesystem::path savePath, std::function<void(float progress)> onProgress = {});

    bool IsDone() const { return isDone_; }
    int Code() const { return code_; }
    float Progress() const { return exchange_ ? exchange_->Progress() : 0; }
    std::shared_ptr<const std::string> Data() const;  // the reply; never null

private:
    HttpExchange::Request request_;
    std::optional<HttpExchange> exchange_;
    int code_ = 0;
    bool isDone_ = false;
};
