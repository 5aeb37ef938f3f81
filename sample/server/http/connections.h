// An HTTP server that keeps connections open for further calls, as large servers do. Tests can make a
// connection break during an answer.
#pragma once

#include <future>
#include <mutex>

#include "sample/server/http/httplib_compat.h"

namespace Sample {

enum class ConnectionBreak;

class KeepAliveServer : public HttpServer {
public:
    void Stop();  // closes all connections and stops the server

    // Breaks the connection of the current call at this moment of its answer. Call it only while a handler is
    // answering a call.
    static void BreakConnection(ConnectionBreak moment);

private:
    bool process_and_close_socket(socket_t socket) override;
    bool AddConnection(socket_t socket);  // false if the server is ending
    void CloseConnection(socket_t socket);

    std::mutex mutex_;  // protects the members below
    bool isEnding_ = false;
    std::set<socket_t> openSockets_;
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
