// One request over HTTP, carried out on the network's own thread. When this object goes the answer is given
// up; a form still reaches the server.
#pragma once

class NetworkThread;

class HttpExchange {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    // More than any honest answer of its kind needs.
    struct Limit {
        std::size_t bytes;  // unpacked
        std::chrono::seconds time;
        // For so long it may bring less than kSlowest bytes a second.
        std::chrono::seconds grace;
        bool takesTurns;  // few such answers come at a time
    };
    static constexpr std::size_t kSlowest = 100;
    static constexpr std::chrono::seconds kGrace{30};
    static constexpr Limit kReply{32 << 20, std::chrono::minutes(10), kGrace};
    static constexpr Limit kPicture{16 << 20, std::chrono::minutes(10), kGrace, true};
    static constexpr Limit kFile{256 << 20, std::chrono::hours(5), kGrace};  // story packages, movies

    struct Request {
        std::string url;
        Fields headers;
        Fields form;  // a request without a form is a GET
        // How long the server may be silent. A download waits longer while others bring something.
        std::chrono::milliseconds patience{8000};
        Limit limit = kReply;
    };

    // What Status says when no reply came: the server was silent for too long or didn't come to an end, or
    // nobody is there, nobody has vouched for its certificate, the address isn't safe, or the answer had no
    // end.
    static constexpr int kTimeout = 408;
    static constexpr int kNoReply = -1;
    // Likewise, but the connection broke before a word of the answer. It may have been kept from an earlier
    // request, and the server closed it just when this one went out.
    static constexpr int kDropped = -2;
    static constexpr bool IsLost(int status) {
        return status == kTimeout || status == kNoReply || status == kDropped;
    }

    explicit HttpExchange(Request request);
    ~HttpExchange();
    HttpExchange(const HttpExchange&) = delete;

    // Somebody else wants the same now: it may still wait for its turn.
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
