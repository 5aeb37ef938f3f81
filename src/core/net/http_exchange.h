// One HTTP request, run on the network thread. Destroying this object discards the answer; a form is still
// sent.
#pragma once

class NetworkThread;

class HttpExchange {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    // More than any honest answer of its kind needs.
    struct Limit {
        std::size_t bytes;  // unpacked
        std::chrono::seconds time;
        // How long it may stay below kMinBytesPerSecond bytes a second.
        std::chrono::seconds grace;
        bool takesTurns;  // queued: only a few of these run at once
    };
    static constexpr std::size_t kMinBytesPerSecond = 100;
    static constexpr std::chrono::seconds kGrace{30};
    static constexpr Limit kReply{32 << 20, std::chrono::minutes(10), kGrace};
    static constexpr Limit kPicture{16 << 20, std::chrono::minutes(10), kGrace, true};
    static constexpr Limit kFile{256 << 20, std::chrono::hours(5), kGrace};  // story packages, movies

    struct Request {
        std::string url;
        Fields headers;
        Fields form;  // a request without a form is a GET
        // How long the server may be silent. Downloads wait longer while others still receive data.
        std::chrono::milliseconds timeout{8000};
        Limit limit = kReply;
    };

    // Status() without a reply. kTimeout: the server was silent or too slow. kNoReply: no connection, an
    // invalid certificate, an address that isn't HTTPS, or too large an answer.
    static constexpr int kTimeout = 408;
    static constexpr int kNoReply = -1;
    // The connection broke before the first byte of the answer: the server may have closed a kept connection
    // just as this request was sent.
    static constexpr int kDropped = -2;
    static constexpr bool IsLost(int status) {
        return status == kTimeout || status == kNoReply || status == kDropped;
    }

    explicit HttpExchange(Request request);
    ~HttpExchange();
    HttpExchange(const HttpExchange&) = delete;

    // Moves a queued request for this address to the front.
    static void Hurry(const std::string& url);

    bool IsDone() const;                              // changes only between frames
    int Status() const;                               // of HTTP; 0 until it is done
    float Progress() const;                           // from 0 to 1; 0 while nobody knows the size
    std::shared_ptr<const std::string> Body() const;  // null until it is done

    struct State;

private:
    std::shared_ptr<NetworkThread> thread_;
    std::shared_ptr<State> state_;
};
