// Handles differences between releases of the HTTP library: each Debian release contains another one.
#pragma once

#include <httplib.h>

namespace Sample {

class HttpServer : public httplib::Server {
protected:
    // Reads and answers a call. Sets `isLast` if the connection must be closed after it. False if the
    // connection is broken.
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

// A connection. Later releases of the library have other names for `is_readable` and `is_writable`.
class Stream : public httplib::Stream {
public:
    virtual bool is_writable() const = 0;
    bool wait_readable() const { return is_readable(); }
    bool wait_writable() const { return is_writable(); }
    time_t duration() const { return 0; }  // required by later releases, but unused
};

// The result of `enqueue`: nothing, or in later releases whether the queue had room.
using Enqueued = decltype(std::declval<httplib::TaskQueue&>().enqueue(nullptr));

}  // namespace Sample
