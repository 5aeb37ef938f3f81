// A small server for the app's protocol, reachable only from this machine. The app or a test can run it in
// its own process. Tests can make it fail in many ways.
#pragma once

#include "platform/device/date_time.h"
#include "sample/server/users.h"

namespace Sample {

struct Options {
    std::filesystem::path dataFolder;     // has the readers' accounts
    int port = 0;                         // 0: the port of the last start with this folder, or any free one
    std::filesystem::path contentFolder;  // folder of packed stories; empty: the sample stories
    // Whether the data folder may be the wrong one, because it was chosen by hand. The app then tells an
    // unknown reader that their data isn't on this server. Otherwise it would treat their account as deleted.
    bool mayLackReaders = false;
};

// Answers that a test can set for a path, instead of the real ones.
enum class Fault {
    Silence,  // no answer until the fault is removed or the server ends
    InternalError,
    HtmlPage,
    BrokenJson,
    EmptyReply,
    Maintenance,       // the whole app is under maintenance
    MaintenanceParts,  // only one feature is under maintenance
    Transferred,       // the account is on another device now
    AccountDeleted,
    ForceUpdate,
};

// When the connection breaks: before the answer, within it, or after it.
enum class ConnectionBreak { Before, Within, After };

// A call that the server has received and decrypted.
struct ReceivedCall {
    std::string query, userId, iv;
    boost::json::object fields;
};

class Server {
public:
    // Starts a server. Null if no port is free, if the chosen port is taken, or if another server uses the
    // same data. `obstacle` gets the reason.
    static std::unique_ptr<Server> Start(Options options, std::string* obstacle = nullptr);
    ~Server();
    Server(const Server&) = delete;

    const std::string& Address() const;  // "http://127.0.0.1:41234"

    std::size_t CountUsers() const;
    User AddUser(std::size_t keySize = kKeySize);  // registers a reader who isn't new to the app

    // Makes the server answer all calls of a path like this, until the fault is removed. Invalid calls are
    // still rejected.
    void SetFault(std::string path, Fault fault);
    void SetFault(std::string path, int status, std::string body);
    void ClearFault(const std::string& path);

    // These affect only the next call of a path.
    // LoseReply: the call takes effect, but its reply is lost. LoseCall: the call has no effect, and gets no
    // reply. Delay: the call arrives late. Refuse: the call fails with a message for the reader.
    void LoseReply(const std::string& path, ConnectionBreak breaks = ConnectionBreak::Before);
    void LoseCall(const std::string& path);
    void Delay(const std::string& path, std::chrono::milliseconds delay);
    void Refuse(const std::string& path, int status, std::string_view message);

    // Changes one of the settings in settings.h.
    void Set(std::string_view name, boost::json::value value);
    void SetNow(DateTime now);  // stops the server's clock at this time

    // Returns or changes a user's state. belongings.h has functions for its parts.
    User GetUser(const std::string& id) const;
    void ChangeUser(const std::string& id, const std::function<void(User&)>& change);

    // Returns the latest calls of a path, oldest first. Requests for a file are included, without fields.
    std::vector<ReceivedCall> Calls(const std::string& path) const;

private:
    struct Core;
    explicit Server(std::unique_ptr<Core> core);
    std::unique_ptr<Core> core_;
};

}  // namespace Sample
