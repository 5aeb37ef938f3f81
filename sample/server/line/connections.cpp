/*
 * Serves calls over sockets that stay open, and cuts answers short on request. Each socket has a
 * Connection on the stack of process_and_close_socket, whose loop waits for a call, serves it and
 * waits again. It notes in open_, under the mutex, which of the two it is doing; from that, Enter
 * picks a connection to end when too many are open, and End reaches them all.
 */
#include "sample/server/line/connections.h"

#include <netinet/tcp.h>
#include <poll.h>

using Sample::Moment;

namespace {

constexpr int kIdle = 75'000, kPatience = 5'000;  // milliseconds until the next call, and for more of one
constexpr std::size_t kLongestCall = 8 << 20;     // bytes
constexpr std::size_t kMostOpen = 200;            // the app has them among its own files

class Connection : public httplib::Stream {
public:
    explicit Connection(socket_t socket) : socket_(socket) {
        // Else the head of an answer would hold up its body on a connection that stays open.
        const int yes = 1;
        setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    }

    // Bytes in ahead_ have already left the socket, so poll wouldn't report them; they count as
    // the next call at once.
    bool HasNext() {
        left_ = kLongestCall;
        return !ahead_.empty() || IsReady(POLLIN, kIdle);
    }
    void BreakAt(Moment moment) {  // of the answer that comes next
        breaks_ = moment;
        hasHead_ = false;
    }
    bool IsBroken() const { return breaks_.has_value(); }

    bool is_readable() const override { return !ahead_.empty() || IsReady(POLLIN, kPatience); }
    bool is_writable() const override { return IsReady(POLLOUT, kPatience); }
    ssize_t read(char* to, std::size_t size) override {
        if (ahead_.empty()) {  // the head is read letter by letter
            ahead_.resize(4096);
            const ssize_t count = recv(socket_, ahead_.data(), ahead_.size(), 0);
            ahead_.resize(static_cast<std::size_t>(std::max<ssize_t>(count, 0)));
            if (count <= 0) return count;
            // Limited to left_, because the unsigned number would otherwise wrap around instead of
            // stopping at 0.
            left_ -= std::min(ahead_.size(), left_);
        }
        // The break keeps any answer from being written and ends the loop in
        // process_and_close_socket.
        if (left_ == 0) {
            BreakAt(Moment::Before);
            return -1;
        }
        const std::size_t count = ahead_.copy(to, size);
        ahead_.erase(0, count);
        return static_cast<ssize_t>(count);
    }
    ssize_t write(const char* bytes, std::size_t size) override {
        // The first write after BreakAt counts as the head. For Moment::Within it goes out whole,
        // and the next write, say of 1000 bytes, sends 500 and fails.
        const bool isHead = !std::exchange(hasHead_, true);
        if (breaks_ == Moment::Before) return -1;
        if (breaks_ != Moment::Within || isHead) return send(socket_, bytes, size, MSG_NOSIGNAL);
        send(socket_, bytes, size / 2, MSG_NOSIGNAL);
        return -1;
    }
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return socket_; }

private:
    // poll also returns more than 0 for a socket that was shut down, so End and Enter can wake a
    // waiting thread this way. A timeout or an error gives false.
    bool IsReady(short event, int patience) const {
        pollfd wanted{socket_, event, 0};
        return poll(&wanted, 1, patience) > 0;
    }

    const socket_t socket_;
    std::string ahead_;
    std::size_t left_ = 0;  // that the call may still have
    bool hasHead_ = false;
    std::optional<Moment> breaks_;
};

// Points to a local variable of process_and_close_socket, so Break may be called only on the
// thread that is serving the call.
thread_local Connection* served = nullptr;

}  // namespace

namespace Sample {

// The flag and the shutdowns share one lock, so a connection either is in open_ here or is refused
// by Enter. stop() runs after the lock is released, because the threads need the mutex in Note and
// Leave.
void KeptConnections::End() {
    {
        std::lock_guard lock(mutex_);
        isEnding_ = true;
        for (const auto& [socket, waits] : open_) ::shutdown(socket, SHUT_RDWR);
    }
    stop();
}

void KeptConnections::Break(Moment moment) { served->BreakAt(moment); }

bool KeptConnections::Enter(socket_t socket) {
    std::lock_guard lock(mutex_);
    if (open_.size() >= kMostOpen) {
        // Orders waiting connections before busy ones, and those by time. If even the first has no
        // time, all are busy and the new one is refused.
        const auto longest = std::ranges::min_element(open_, [](const auto& one, const auto& other) {
            return one.second && (!other.second || *one.second < *other.second);
        });
        if (!longest->second) return false;
        ::shutdown(longest->first, SHUT_RDWR);
        // Its thread removes the entry only later, in Leave. Without the time, the next Enter
        // doesn't pick the same connection again.
        longest->second.reset();
    }
    return !isEnding_ && open_.emplace(socket, std::nullopt).second;
}

void KeptConnections::Note(socket_t socket, bool waits) {
    std::lock_guard lock(mutex_);
    open_[socket] = waits ? std::optional(std::chrono::steady_clock::now()) : std::nullopt;
}

// Erases before closing, all under the lock: once closed, the number can belong to a new
// connection, whose entry must not be erased or shut down by mistake.
void KeptConnections::Leave(socket_t socket) {
    std::lock_guard lock(mutex_);
    open_.erase(socket);
    ::shutdown(socket, SHUT_RDWR);
    ::close(socket);
}

bool KeptConnections::process_and_close_socket(socket_t socket) {
    Connection connection(socket);
    served = &connection;
    bool isOpen = Enter(socket);
    while (isOpen) {
        Note(socket, true);
        if (!connection.HasNext()) break;
        Note(socket, false);
        bool isLast = false;
        isOpen = Serve(connection, isLast) && !isLast && !connection.IsBroken();
    }
    Leave(socket);
    return true;
}

Enqueued ThreadForEach::enqueue(std::function<void()> serve) {
    // Drops the finished threads, so that the list doesn't grow with every connection. Waiting 0
    // seconds only asks and doesn't block.
    std::erase_if(threads_, [](const std::future<void>& thread) {
        return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    // The future has to be kept: its destructor waits for the thread, so dropping it here would
    // hold up the caller until the connection ends.
    threads_.push_back(std::async(std::launch::async, std::move(serve)));
    return static_cast<Enqueued>(true);
}

// Destroying the futures waits for each thread, so connections that are still open delay this
// until they end.
void ThreadForEach::shutdown() { threads_.clear(); }

}  // namespace Sample
