// HTTP over connections that stay open from one call to the next, as with any large server. One can break
// while its answer is under way. Where there are too many, the one that has waited longest ends; a call that
// is too long ends its own.
#pragma once

#include <future>
#include <mutex>

#include "sample/server/line/http_library.h"
#include "sample/server/line/moment.h"

namespace Sample {

class KeptConnections : public HttpServer {
public:
    void End();  // of all connections, and of the server

    // For the handler of a call: its connection breaks at this moment of the answer.
    static void Break(Moment moment);

private:
    bool process_and_close_socket(socket_t socket) override;
    bool Enter(socket_t socket);
    void Note(socket_t socket, bool waits);
    void Leave(socket_t socket);

    std::mutex mutex_;
    bool isEnding_ = false;
    std::map<socket_t, std::optional<std::chrono::steady_clock::time_point>> open_;  // since when it waits
};

// A thread for each connection: one that stays open holds up no other.
class ThreadForEach : public httplib::TaskQueue {
public:
    Enqueued enqueue(std::function<void()> serve) override;
    void shutdown() override;

private:
    std::vector<std::future<void>> threads_;  // each waits at its end
};

}  // namespace Sample
