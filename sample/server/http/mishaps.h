// What goes wrong on the way to the server and back, where a test asks for it.
#pragma once

namespace Sample {

enum class Fault;
enum class Moment;

struct Reply {
    int status = 200;
    std::string body;
    bool isSilent = false;
    std::optional<Moment> breaks;  // its connection
};

// What happens to the next call of a path, and to no other.
struct Hitch {
    bool losesCall = false;
    std::optional<Moment> breaks;  // the connection, under its answer
    std::chrono::milliseconds delay{};
    std::optional<Reply> refusal;
};

Reply ReplyFor(Fault fault);

}  // namespace Sample
