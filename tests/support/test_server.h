// An HTTP server for tests. The test sets its replies.
#pragma once

#include <httplib.h>

#include <thread>

// Runs an httplib server on its own thread and a free local port from construction to destruction.
// Tests add handlers through the arrow operator and get addresses from Url.
class TestServer {
public:
    explicit TestServer(std::unique_ptr<httplib::Server> http = std::make_unique<httplib::Server>())
        : http_(std::move(http)) {
        http_->set_keep_alive_max_count(1);
        port_ = http_->bind_to_any_port("127.0.0.1");
        thread_ = std::thread([this] { http_->listen_after_bind(); });
        while (!http_->is_running()) std::this_thread::yield();
    }
    ~TestServer() {
        // This makes listen_after_bind return; without it, the join below would wait forever.
        http_->stop();
        thread_.join();
    }
    httplib::Server* operator->() { return http_.get(); }
    std::string Url(std::string_view path, std::string_view scheme = "http") const {
        return fmt::format("{}://127.0.0.1:{}{}", scheme, port_, path);
    }

private:
    std::unique_ptr<httplib::Server> http_;
    int port_ = 0;
    std::thread thread_;
};
