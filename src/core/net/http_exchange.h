// An HTTP request, which runs on the network thread. Destroying this object discards the reply; a form is
// still sent.
#pragma once

class NetworkThread;

class HttpExchange {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    // Limits for a reply. Valid replies stay far below them.
    struct Limit {
        std::size_t maxBytes;          // size of the reply after decompression
        std::chrono::seconds maxTime;  // for the whole transfer
        // How long the transfer may be slower than kMinBytesPerSecond.
        std::chrono::seconds maxSlowTime;
        bool isQueued;  // true: only a few such requests run at once
    };
    static constexpr std::size_t kMinBytesPerSecond = 100;
    static constexpr std::chrono::seconds kMaxSlowTime{30};
    static constexpr Limit kReplyLimit{32 << 20, std::chrono::minutes(10), kMaxSlowTime};  // for server calls
    static constexpr Limit kPictureLimit{16 << 20, std::chrono::minutes(10), kMaxSlowTime, true};
    // For story packages and movies.
    static constexpr Limit kFileLimit{256 << 20, std::chrono::hours(5), kMaxSlowTime};

    struct Request {
        std::string url;
        Fields headers;
        Fields form;  // empty for a GET request
        // How long the server may send nothing. Downloads wait longer while others still receive data.
        std::chrono::milliseconds timeout{8000};
        Limit limit = kReplyLimit;
    };

    // Values of Status() if there is no reply.
    static constexpr int kTimeout = 408;  // the server was silent or too slow
    // There was no connection, an invalid certificate, an address without HTTPS, or too large a reply.
    static constexpr int kNoReply = -1;
    // The connection broke before the first byte of the reply: the server may have closed an idle connection
    // just as this request was sent.
    static constexpr int kDropped = -2;
    static constexpr bool HasNoReply(int status) {
        return status == kTimeout || status == kNoReply || status == kDropped;
    }

    explicit HttpExchange(Request request);  // starts the request
    ~HttpExchange();
    HttpExchange(const HttpExchange&) = delete;

    // Moves a queued request for this address to the front.
    static void Prioritize(const std::string& url);

    bool IsDone() const;     // only changes between frames
    int Status() const;      // the HTTP status, or kTimeout, kNoReply or kDropped; 0 until it is done
    float Progress() const;  // from 0 to 1; 0 while the size is unknown
    std::shared_ptr<const std::string> Body() const;  // null until it is done

    struct State;

private:
    std::shared_ptr<NetworkThread> thread_;
    std::shared_ptr<State> state_;
};
