// An HTTP server that keeps connections open for further calls, as large servers do. Tests can make a
// connection break during an answer.
#pragma once

#include <future>
#include <mutex>

#include "sample/server/http/httplib_compat.h"

namespace Sample {

enum class Moment;

class KeepAliveServer : public HttpServer {
public:
    void End();  // closes all connections and stops the server

    // Breaks the current connection at this moment of the answer. Only for handlers of calls.
    static void Break(Moment moment);

private:
    bool process_and_close_socket(socket_t socket) override;
    bool Enter(socket_t socket);
    void Leave(socket_t socket);

    std::mutex mutex_;
    bool isEnding_ = false;
    std::set<socket_t> open_;
};

// Runs each connection on a thread of its own, so that an open connection doesn't block others.
class ThreadPerConnection : public httplib::TaskQueue {
public:
    Enqueued enqueue(std::function<void()> serve) override;
    void shutdown() override;

private:
    std::vector<std::future<void>> threads_;  // their destructors wait for the threads
};

}  // namespace Sample
