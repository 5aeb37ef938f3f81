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

struct Reply {
    int status = 200;
    std::string body;
    bool isSilent = false;  // nothing is sent until the test removes the fault
    std::optional<ConnectionBreak> connectionBreak;
};

// A fault for the next call of a path only.
struct OneTimeFault {
    bool losesCall = false;
    std::optional<ConnectionBreak> connectionBreak;
    std::chrono::milliseconds delay{};
    std::optional<Reply> refusal;
};

struct Server::Core {
    Core(std::unique_ptr<FolderLock> folder, Options given);

    void Listen();
    void StoreCall(const std::string& path, ReceivedCall call);
    // Takes the fault that a test has set for the next call of this path, and waits for its delay.
    OneTimeFault TakeOneTimeFault(const std::string& path, std::unique_lock<std::mutex>& lock);
    Reply AnswerCall(const httplib::Request& request, const std::string& body);
    Reply AnswerPageForm(const httplib::Request& request);
    const User* ReaderOf(const httplib::Request& page) const;  // null if the token is wrong
    // Decrypts and checks a call, finds its reader and checks their device, with the two functions below.
    // Fills `call` and `user`. All three return a reply if the call fails, otherwise nothing.
    std::optional<Reply> ReadCall(const httplib::Request& request, const std::string& body,
                                  ReceivedCall& call, User& user);
    std::optional<Reply> FindReader(const std::string& id, const std::string& path, User& user);
    std::optional<Reply> SignIn(User& user, const std::string& path, const Json::Object& fields);
    DateTime Now() const {
        const auto clock = std::chrono::seconds(std::time(nullptr));
        return fixedTime.value_or(DateTime(clock + utcOffset)) +
               std::chrono::days(Json::NumberIn(settings, "days"));
    }
    Request RequestOf(const std::string& path, const Json::Object& fields, User user);
    // Runs a call that has been checked, and saves its changes.
    Reply RunCall(const std::string& path, const Json::Object& fields, User user);
    // The reply contains the call's answer and the changes.
    Reply SaveChanges(const std::string& path, const Json::Object& fields, User& reader, Json::Object answer);
    void FillPage(const httplib::Request& request, std::string& page);

    std::unique_ptr<FolderLock> folderLock;
    const Options options;
    const std::chrono::seconds utcOffset;       // time zone of all dates that the server sends
    const std::string defaultKey;               // encrypts calls before the registration
    const std::filesystem::path contentFolder;  // that of the options, or the sample stories
    const Catalogue catalogue;
    std::string address;
    KeepAliveServer httpServer;
    std::thread listenThread;

    mutable std::mutex mutex;               // protects all members below
    std::condition_variable faultsChanged;  // notified when a fault is removed or the server ends
    bool isEnding = false;
    std::map<std::string, Reply> faults;  // by path
    std::map<std::string, OneTimeFault> oneTimeFaults;
    Json::Object settings;
    std::optional<DateTime> fixedTime;
    std::map<std::string, std::vector<ReceivedCall>> latestCalls;  // by path, for tests
    Users users;
    RetriedCalls retriedCalls;
};

}  // namespace Sample
