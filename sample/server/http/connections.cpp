#include "sample/server/http/connections.h"

#include <netinet/tcp.h>
#include <poll.h>

#include "sample/server/http/server.h"

using Sample::ConnectionBreak;

namespace {

// In milliseconds. kIdle: how long an open connection waits for the next call; kPatience: how long the server
// waits for more of a call, or until it can send more of the answer.
constexpr int kIdle = 75'000, kPatience = 5'000;

class Connection : public Sample::Stream {
public:
    explicit Connection(socket_t socket) : socket_(socket) {
        // Sends the body of an answer at once. Otherwise it would wait until the app has acknowledged the
        // head.
        const int yes = 1;
        setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    }

    bool HasNext() const { return !ahead_.empty() || IsReady(POLLIN, kIdle); }
    void BreakAt(ConnectionBreak moment) { breaks_ = moment; }  // of the next answer
    bool IsBroken() const { return breaks_.has_value(); }

    bool is_readable() const override { return !ahead_.empty() || IsReady(POLLIN, kPatience); }
    bool is_writable() const override { return IsReady(POLLOUT, kPatience); }
    ssize_t read(char* to, std::size_t size) override {
        if (ahead_.empty()) {  // the library reads the head byte by byte, so read more at once
            ahead_.resize(4096);
            const ssize_t count = recv(socket_, ahead_.data(), ahead_.size(), 0);
            ahead_.resize(static_cast<std::size_t>(std::max<ssize_t>(count, 0)));
            if (count <= 0) return count;
        }
        const std::size_t count = ahead_.copy(to, size);
        ahead_.erase(0, count);
        return static_cast<ssize_t>(count);
    }
    ssize_t write(const char* bytes, std::size_t size) override {
        if (breaks_ == ConnectionBreak::Before) return -1;
        // ConnectionBreak::Within: sends the head, and the body without its last byte. Later releases of the
        // library send short bodies together with the head.
        const bool isHead = std::string_view(bytes, size).ends_with("\r\n\r\n");
        if (breaks_ != ConnectionBreak::Within || isHead) return send(socket_, bytes, size, MSG_NOSIGNAL);
        send(socket_, bytes, size - 1, MSG_NOSIGNAL);
        return -1;
    }
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return socket_; }

private:
    bool IsReady(short event, int patience) const {
        pollfd wanted{socket_, event, 0};
        return poll(&wanted, 1, patience) > 0;
    }

    const socket_t socket_;
    std::string ahead_;
    std::optional<ConnectionBreak> breaks_;
};

thread_local Connection* served = nullptr;

}  // namespace

namespace Sample {

void KeepAliveServer::Stop() {
    {
        std::lock_guard lock(mutex_);
        isEnding_ = true;
        for (const socket_t socket : openSockets_) ::shutdown(socket, SHUT_RDWR);
    }
    stop();
}

void KeepAliveServer::BreakConnection(ConnectionBreak moment) { served->BreakAt(moment); }

bool KeepAliveServer::AddConnection(socket_t socket) {
    std::lock_guard lock(mutex_);
    return !isEnding_ && openSockets_.insert(socket).second;
}

void KeepAliveServer::CloseConnection(socket_t socket) {
    std::lock_guard lock(mutex_);
    openSockets_.erase(socket);
    ::shutdown(socket, SHUT_RDWR);
    ::close(socket);
}

bool KeepAliveServer::process_and_close_socket(socket_t socket) {
    Connection connection(socket);
    served = &connection;
    bool isOpen = AddConnection(socket);
    while (isOpen && connection.HasNext()) {
        bool isLast = false;
        isOpen = Serve(connection, isLast) && !isLast && !connection.IsBroken();
    }
    CloseConnection(socket);
    return true;
}

Enqueued ThreadPerConnection::enqueue(std::function<void()> serve) {
    std::erase_if(threads_, [](const std::future<void>& thread) {
        return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    threads_.push_back(std::async(std::launch::async, std::move(serve)));
    return static_cast<Enqueued>(true);
}

void ThreadPerConnection::shutdown() { threads_.clear(); }

}  // namespace Sample
