// HTTP over connections that stay open from one call to the next, as with any large server. One can break
// while its answer is under way.
#pragma once

#include <future>
#include <mutex>

#include "sample/server/http/httplib_compat.h"

namespace Sample {

enum class Moment;

class KeepAliveServer : public HttpServer {
public:
    void End();  // of all connections, and of the server

    // For the handler of a call: its connection breaks at this moment of the answer.
    static void Break(Moment moment);

private:
    bool process_and_close_socket(socket_t socket) override;
    bool Enter(socket_t socket);
    void Leave(socket_t socket);

    std::mutex mutex_;
    bool isEnding_ = false;
    std::set<socket_t> open_;
};

// A thread for each connection: one that stays open holds up no other.
class ThreadPerConnection : public httplib::TaskQueue {
public:
    Enqueued enqueue(std::function<void()> serve) override;
    void shutdown() override;

private:
    std::vector<std::future<void>> threads_;  // each waits at its end
};

}  // namespace Sample
