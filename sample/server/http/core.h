// The sample server's state, and how it answers. Calls run on the threads of their connections.
#pragma once

#include <condition_variable>
#include <thread>

#include "core/json/number.h"
#include "platform/files/folder_lock.h"
#include "sample/server/call.h"
#include "sample/server/http/connections.h"
#include "sample/server/http/retried_calls.h"
#include "sample/server/http/server.h"

namespace Sample {

// What the server sends back for a call.
struct Reply {
    int status = 200;
    std::string body;
    bool isSilent = false;                           // nothing is sent until the test removes the fault
    std::optional<ConnectionBreak> connectionBreak;  // when the connection breaks; normally it doesn't
};

// A fault for the next call of a path only.
struct OneTimeFault {
    bool losesCall = false;                          // the call has no effect
    std::optional<ConnectionBreak> connectionBreak;  // when the connection breaks during the answer
    std::chrono::milliseconds delay{};               // before the call is answered
    std::optional<Reply> refusal;                    // sent instead of the call's answer
};

struct Server::Core {
    Core(std::unique_ptr<FolderLock> folder, Options given);

    void Listen();                                               // starts to answer calls, on other threads
    void StoreCall(const std::string& path, ReceivedCall call);  // stores a call for tests, see Server::Calls
    // Takes the fault that a test has set for the next call of this path, and waits for its delay.
    OneTimeFault TakeOneTimeFault(const std::string& path, std::unique_lock<std::mutex>& lock);
    Reply AnswerCall(const httplib::Request& request, const std::string& body);
    Reply AnswerForm(const httplib::Request& request);         // answers a form on a web page
    const User* ReaderOf(const httplib::Request& page) const;  // the reader; null if the token is wrong
    // Decrypts and checks a call, finds its reader and checks their device, with the two functions below.
    // Fills `call` and `user`. All three return a reply if the call fails, otherwise nothing.
    std::optional<Reply> ReadCall(const httplib::Request& request, const std::string& body,
                                  ReceivedCall& call, User& user);
    std::optional<Reply> FindReader(const std::string& id, const std::string& path, User& user);
    // Checks the device and the account.
    std::optional<Reply> SignIn(User& user, const std::string& path, const Json::Object& fields);
    // The server's time, which tests and settings can change.
    DateTime Now() const {
        const auto clock = std::chrono::seconds(std::time(nullptr));
        return fixedTime.value_or(DateTime(clock + utcOffset)) +
               std::chrono::days(Json::NumberIn(settings, "days"));
    }
    // Collects all that is needed to answer a call.
    Request RequestOf(const std::string& path, const Json::Object& fields, User user);
    // Runs a call that has been read and checked, and saves its changes.
    Reply RunCall(const std::string& path, const Json::Object& fields, User user);
    // Saves what a call has changed. The reply contains the call's answer and the changes.
    Reply SaveChanges(const std::string& path, const Json::Object& fields, User& reader, Json::Object answer);
    void FillPage(const httplib::Request& request, std::string& page);  // adds data about the reader

    std::unique_ptr<FolderLock> folderLock;     // of the data folder
    const Options options;                      // how the server was started
    const std::chrono::seconds utcOffset;       // time zone of all dates that the server sends
    const std::string defaultKey;               // encrypts calls before the registration
    const std::filesystem::path contentFolder;  // folder of the packed stories
    const Catalogue catalogue;
    std::string address;  // such as "http://127.0.0.1:41234"
    KeepAliveServer httpServer;
    std::thread listenThread;  // accepts new connections

    mutable std::mutex mutex;               // protects all members below
    std::condition_variable faultsChanged;  // notified when a fault is removed or the server ends
    bool isEnding = false;
    std::map<std::string, Reply> faults;                           // replies that tests have set, by path
    std::map<std::string, OneTimeFault> oneTimeFaults;             // by path
    Json::Object settings;                                         // by the names in settings.h
    std::optional<DateTime> fixedTime;                             // set by SetNow; otherwise the real time
    std::map<std::string, std::vector<ReceivedCall>> latestCalls;  // by path, for tests
    Users users;
    RetriedCalls retriedCalls;  // answers to calls that the app may repeat
};

}  // namespace Sample
