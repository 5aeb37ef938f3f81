/*
 * Receives packages over TCP on the loopback address and queues them until another part of the
 * program takes them. Listen creates a Listener, whose thread accepts connections and gives each
 * one a Reception. The Reception collects bytes until the sender closes the connection, then has
 * them parsed and passes the package to Add. The queue is shared between that thread and the
 * callers of Get, so both sides lock the mutex. Send is the opposite direction: it builds the same
 * message format and needs no manager object.
 */
#include "story/engine/debug/package_manager.h"

#include <boost/asio.hpp>
#include <thread>

#include "story/engine/site/log.h"
#include "story/model/package/little_endian.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

namespace asio = boost::asio;
using asio::ip::tcp;

// Compared after a part has been appended, so a message can grow past this by up to one part
// before it is refused.
constexpr std::size_t LARGEST_MESSAGE = 256 << 20;  // bytes
constexpr std::chrono::seconds LONGEST_SILENCE{10};
constexpr std::chrono::seconds SEND_TIMEOUT{3};

constexpr std::size_t TAG_SIZE = 4;
constexpr std::pair<std::string_view, PackageManager::PackageType> TAGS[] = {
    {"FILE", PackageManager::PackageType::FILE},
    {"STRN", PackageManager::PackageType::STRN},
};

tcp::endpoint LocalEndPoint(std::uint16_t port) { return {asio::ip::address_v4::loopback(), port}; }

// Removes a length and that many bytes from `message`, and returns the bytes. If there are fewer bytes,
// returns all of them. None if the length is missing or negative.
std::optional<std::string> Take(std::string_view& message) {
    const auto length = ParseLength(message);
    if (!length) return std::nullopt;
    // substr shortens the count if the message ends early: with a length of 10 and 3 bytes left,
    // this takes 3.
    std::string bytes(message.substr(LENGTH_SIZE, *length));
    // Uses the number of bytes taken, not the length from the message, because remove_prefix must
    // not go past the end.
    message.remove_prefix(LENGTH_SIZE + bytes.size());
    return bytes;
}

// Receives a package over one connection. Its pending operations keep this object alive.
class Reception : public std::enable_shared_from_this<Reception> {
public:
    Reception(tcp::socket socket, PackageManager& manager)
        : socket_(std::move(socket)), silence_(socket_.get_executor()), manager_(manager) {}

    // Starts one read and restarts the silence timer. Setting a new expiry aborts the previous
    // wait, whose handler then gets an error and leaves the socket alone. If the timer does run
    // out, cancelling the socket makes the pending read fail, and OnRead ends the reception.
    void Read() {
        silence_.expires_after(LONGEST_SILENCE);
        silence_.async_wait([self = shared_from_this()](const boost::system::error_code& stopped) {
            boost::system::error_code ignored;
            if (!stopped) self->socket_.cancel(ignored);
        });
        socket_.async_read_some(asio::buffer(part_),
                                [self = shared_from_this()](const auto& error, std::size_t size) {
                                    // part_ is reused by the next read, so its bytes must be
                                    // copied out before OnRead can call Read again.
                                    self->message_.append(self->part_.data(), size);
                                    self->OnRead(error);
                                });
    }

private:
    void OnRead(const boost::system::error_code& error) {
        if (!error && message_.size() <= LARGEST_MESSAGE) return Read();
        // The waiting timer's handler also holds this object. Without the cancellation, the socket
        // would stay open until the silence has passed.
        silence_.cancel();
        // The end of the stream marks a complete message. Without an error, the only way to get
        // here is a message above the limit.
        if (error != asio::error::eof)
            return Log::Error("Receiving a package failed: {}", error ? error.message() : "too large");
        auto package = PackageManager::Package::Parse(message_);
        if (!package) return Log::Error("Received {} bytes that aren't a package", message_.size());
        manager_.Add(std::move(*package));
    }

    tcp::socket socket_;
    asio::steady_timer silence_;
    // Stays valid because the manager owns the Listener, whose destructor ends the thread that
    // runs this code.
    PackageManager& manager_;
    std::array<char, 16 << 10> part_{};
    std::string message_;
};

}  // namespace

std::optional<PackageManager::Package> PackageManager::Package::Parse(std::string_view message) {
    Package package;
    for (const auto& [tag, type] : TAGS)
        if (message.starts_with(tag)) package.Type = type;
    // An unknown tag, or a message too short for one, isn't a failure: the result is an empty
    // package of type NONE, which is queued like the others.
    if (package.Type == PackageType::NONE) return package;
    message.remove_prefix(TAG_SIZE);
    if (package.Type == PackageType::FILE) {
        const auto name = Take(message);
        if (!name) return std::nullopt;
        package.Name = ValidUtf8(*name);
    }
    auto bytes = Take(message);
    if (!bytes) return std::nullopt;
    package.Bytes = std::move(*bytes);
    return package;
}

// The reverse of Parse: the tag, for FILE the name with its length, then the bytes with theirs.
// NONE has no tag and becomes an empty message, which Parse turns into NONE again.
std::string PackageManager::Package::ToBytes() const {
    const auto tag =
        std::find_if(std::begin(TAGS), std::end(TAGS), [&](auto& t) { return t.second == Type; });
    if (tag == std::end(TAGS)) return {};
    const std::string name = Type == PackageType::FILE ? FormatLength(Name.size()) + Name : "";
    return std::string(tag->first) + name + FormatLength(Bytes.size()) + Bytes;
}

// The open port, and the thread that handles its connections.
class PackageManager::Listener {
public:
    // The acceptor's constructor opens and binds the port, and throws if that fails. Listen
    // catches this.
    Listener(PackageManager& manager, std::uint16_t port)
        : manager_(manager), acceptor_(context_, LocalEndPoint(port)) {
        // Must come before the thread starts, because run() returns at once if no operation is
        // pending.
        Accept();
        thread_ = std::thread([this] { context_.run(); });
    }
    // Stops without waiting for open connections, so packages received in part are dropped. The
    // thread must have ended before the members it uses are destroyed.
    ~Listener() {
        context_.stop();
        thread_.join();
    }
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;

    std::uint16_t Port() const { return port_; }
    bool IsOpen() const { return isOpen_; }

private:
    // Accepts the next connection without waiting for the data of earlier ones.
    void Accept() {
        acceptor_.async_accept([this](const boost::system::error_code& error, tcp::socket socket) {
            if (error) return End(error.message());
            std::make_shared<Reception>(std::move(socket), manager_)->Read();
            Accept();
        });
    }

    // Runs on the listener's thread, so it can't destroy the Listener. It closes the port and
    // clears isOpen_, which IsListening reads from other threads.
    void End(const std::string& reason) {
        boost::system::error_code ignored;
        acceptor_.close(ignored);
        isOpen_ = false;
        Log::Error("Receiving packages has stopped: {}", reason);
    }

    PackageManager& manager_;
    asio::io_context context_{1};  // used by one thread
    tcp::acceptor acceptor_;
    // Asks the acceptor, because for port 0 the system picks the number. Must be declared after
    // acceptor_.
    const std::uint16_t port_ = acceptor_.local_endpoint().port();
    std::atomic<bool> isOpen_ = true;
    std::thread thread_;
};

PackageManager::PackageManager(std::uint16_t port) : port_(port) {}
// Defined here because the header only declares Listener, and unique_ptr needs the full type to
// delete it.
PackageManager::~PackageManager() = default;

bool PackageManager::Listen() {
    if (IsListening()) {
        Close();
        return false;
    }
    try {
        // May replace a listener that has ended by itself. End has closed its port already, so the
        // new one can bind the same number.
        listener_ = std::make_unique<Listener>(*this, port_);
    } catch (const boost::system::system_error& error) {
        Log::Error("Port {} can't be used: {}", port_, error.what());
    }
    return IsListening();
}

bool PackageManager::IsListening() const { return listener_ && listener_->IsOpen(); }

void PackageManager::Close() { listener_ = nullptr; }

std::uint16_t PackageManager::Port() const { return listener_ ? listener_->Port() : 0; }

std::optional<PackageManager::Package> PackageManager::Get() {
    const std::lock_guard lock(mutex_);
    if (messages_.empty()) return std::nullopt;
    Package package = std::move(messages_.front());
    messages_.pop();
    return package;
}

void PackageManager::Add(Package package) {
    const std::lock_guard lock(mutex_);
    messages_.push(std::move(package));
}

bool PackageManager::Send(const Package& package, std::uint16_t port) {
    const std::string message = package.ToBytes();
    asio::io_context context;
    tcp::socket socket(context);
    // Stays in place if the time runs out before a handler is called, so silence counts as a
    // failure.
    boost::system::error_code result = asio::error::timed_out;
    socket.async_connect(LocalEndPoint(port), [&](const boost::system::error_code& error) {
        result = error;
        if (error) return;
        // The connection alone isn't success: until the write is complete, running out of time
        // must still be reported.
        result = asio::error::timed_out;
        asio::async_write(socket, asio::buffer(message),
                          [&](const boost::system::error_code& written, std::size_t) { result = written; });
    });
    // One limit covers both connecting and writing. Returns earlier once no work is left. The
    // socket closes when the function ends, which tells the receiver that the message is complete.
    context.run_for(SEND_TIMEOUT);
    if (result) Log::Error("A package couldn't be sent: {}", result.message());
    return !result;
}

}  // namespace ScriptEngine
