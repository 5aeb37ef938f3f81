// One exchange with a server, whose answer may go to a file.
#pragma once

#include "core/net/http_exchange.h"
#include "platform/scene/task.h"

class QHttp {
public:
    // What Code says beside HTTP's own numbers.
    static constexpr int QHTTP_CODE_SUCCESS = 200;
    static constexpr int QHTTP_CODE_TIMEOUT = HttpExchange::kTimeout;
    static constexpr int QHTTP_CODE_SAVE_PATH_ERROR = 1000;
    static constexpr int QHTTP_CODE_SAVE_IO_ERROR = 1001;
    static constexpr int QHTTP_CODE_SAVE_ACCESS_ERROR = 1002;
    static constexpr int QHTTP_CODE_SAVE_STORAGE_ERROR = 1003;  // no room on the disk

    explicit QHttp(std::string url) { request_.url = std::move(url); }

    void SetTimeout(std::chrono::milliseconds patience) { request_.timeout = patience; }
    void SetLimit(HttpExchange::Limit limit) { request_.limit = limit; }
    void SetHeader(std::string key, std::string value) {
        request_.headers.emplace_back(std::move(key), std::move(value));
    }
    void SetParam(std::string key, std::string value) {  // a field of the form; they keep their order
        request_.form.emplace_back(std::move(key), std::move(value));
    }

    // Either of them runs once for an object, which must outlive the task. The file is there when the code is
    // 200; nothing is written for any other.
    Task<> ExecAPI() { return ExecDownload({}); }
    Task<> ExecDownload(std::filesystem::path savePath, std::function<void(float progress)> onProgress = {});

    bool IsDone() const { return isDone_; }
    int Code() const { return code_; }
    float Progress() const { return exchange_ ? exchange_->Progress() : 0; }
    std::shared_ptr<const std::string> Data() const;  // never null

private:
    HttpExchange::Request request_;
    std::optional<HttpExchange> exchange_;
    int code_ = 0;
    bool isDone_ = false;
};
