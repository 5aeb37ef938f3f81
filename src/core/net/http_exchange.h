// One request over HTTP, carried out on the network's own thread. When this object goes the answer is given
// up; a form still reaches the server.
#pragma once

class NetworkThread;

class HttpExchange {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    struct Request {
        std::string url;
        Fields headers;
        Fields form;                               // a request without a form is a GET
        std::chrono::milliseconds patience{8000};  // how long the server may be silent
    };

    // What Status says when no reply came: the server was silent for too long, or nobody is there, nobody has
    // vouched for its certificate, or the address isn't safe.
    static constexpr int kTimeout = 408;
    static constexpr int kNoReply = -1;

    explicit HttpExchange(Request request);
    ~HttpExchange();
    HttpExchange(const HttpExchange&) = delete;

    bool IsDone() const;                              // changes only between frames
    int Status() const;                               // of HTTP; 0 until it is done
    float Progress() const;                           // from 0 to 1; 0 while nobody knows the size
    std::shared_ptr<const std::string> Body() const;  // null until it is done

    struct State;

private:
    std::shared_ptr<NetworkThread> thread_;
    std::shared_ptr<State> state_;
};
