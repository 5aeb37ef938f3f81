// What the HTTP library wants otherwise from one release to the next. Each Debian has its own.
#pragma once

#include <httplib.h>

namespace Sample {

class HttpServer : public httplib::Server {
protected:
    // Reads a call, and answers it. False when the connection has broken.
    bool Serve(httplib::Stream& connection, bool& isLast) {
        const auto serve = [&](auto* server) {
            if constexpr (requires { server->process_request(connection, false, isLast, nullptr); })
                return server->process_request(connection, false, isLast, nullptr);
            else  // later releases also take the addresses of both ends
                return server->process_request(connection, "", 0, "", 0, false, isLast, nullptr);
        };
        return serve(this);
    }
};

// A connection. Later releases ask by other names whether it can go on.
class Stream : public httplib::Stream {
public:
    virtual bool is_writable() const = 0;
    bool wait_readable() const { return is_readable(); }
    bool wait_writable() const { return is_writable(); }
    time_t duration() const { return 0; }
};

// Whether there was room for it, where the library asks.
using Enqueued = decltype(std::declval<httplib::TaskQueue&>().enqueue(nullptr));

}  // namespace Sample
