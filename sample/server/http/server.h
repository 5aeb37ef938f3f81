// A small server that speaks the app's protocol, on this machine only. The app can start it within its own
// process; so can a test, which may also ask it to misbehave.
#pragma once

#include "platform/device/date_time.h"
#include "sample/server/users.h"

namespace Sample {

struct Options {
    std::filesystem::path data;     // its users and their keys
    int port = 0;                   // 0: the one that it had there before, or else a free one
    std::filesystem::path content;  // its stories, as they are packed; left out: the sample stories
    // Started by hand, it may have been given another folder than the one with its readers. A reader whom it
    // doesn't know is told that, and keeps her account.
    bool mayLackReaders = false;
};

enum class Fault {
    Silence,  // until Behave, or the server's end
    InternalError,
    HtmlPage,
    BrokenJson,
    Nothing,  // an empty reply
    Maintenance,
    MaintenanceParts,
    Transferred,
    AccountDeleted,
    ForceUpdate,
};

// How much of an answer is sent before its connection breaks: nothing, half of it, or all.
enum class Moment { Before, Within, After };

// A call as it came.
struct Received {
    std::string query, userId, iv;
    boost::json::object fields;
};

class Server {
public:
    // Null where the port is taken, or another server works on the same data: `obstacle` says which.
    static std::unique_ptr<Server> Start(Options options, std::string* obstacle = nullptr);
    ~Server();
    Server(const Server&) = delete;

    const std::string& Address() const;  // "http://127.0.0.1:41234"

    std::size_t CountUsers() const;
    User AddUser(std::size_t keySize = kKeySize);  // as a registration would

    // Answers a path in another way from now on, until Behave. The call is read as strictly as ever.
    void Misbehave(std::string path, Fault fault);
    void Misbehave(std::string path, int status, std::string body);
    void Behave(const std::string& path);

    // For the next call of a path only. LoseReply: it counts, but its answer is lost. LoseCall: it never
    // arrives. Delay: it arrives late. Refuse: it fails, with a message for the reader.
    void LoseReply(const std::string& path, Moment breaks = Moment::Before);
    void LoseCall(const std::string& path);
    void Delay(const std::string& path, std::chrono::milliseconds delay);
    void Refuse(const std::string& path, int status, std::string_view message);

    // For the answers that go by it: one of settings.h.
    void Set(std::string_view name, boost::json::value value);
    void SetNow(DateTime now);  // from then on it stands still

    // What belongs to a user, see belongings.h.
    User GetUser(const std::string& id) const;
    void Change(const std::string& id, const std::function<void(User&)>& change);

    // The latest calls of a path, oldest first; also those for a file, which say nothing.
    std::vector<Received> Calls(const std::string& path) const;

private:
    struct Core;
    explicit Server(std::unique_ptr<Core> core);
    std::unique_ptr<Core> core_;
};

}  // namespace Sample
