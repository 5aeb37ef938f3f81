/*
 * Answers the app's HTTP calls on this machine and lets its owner add delays, faults and lost
 * replies. A POST goes through Answer: it waits out a hitch, Read deciphers and checks the call,
 * and Run carries it out on a copy of the user, which it saves only on success. Forms from pages
 * under /webview/ arrive in plain fields and go straight to Run. A GET hands out a file, and a
 * page is filled in for its reader. One mutex guards the state that these paths share with the
 * methods of Server.
 */
#include "sample/server/server.h"

#include <httplib.h>

#include <condition_variable>
#include <thread>

#include "core/net/crypt.h"
#include "core/net/encrypt_utility.h"
#include "core/net/tc_config.h"
#include "platform/log.h"
#include "sample/server/absence.h"
#include "sample/server/belongings.h"
#include "sample/server/handout.h"
#include "sample/server/handover.h"
#include "sample/server/mishaps.h"
#include "sample/server/newcomers.h"
#include "sample/server/page_facts.h"
#include "sample/server/text_in.h"
#include "sample/server/wire.h"

namespace {

constexpr char kHost[] = "127.0.0.1";
constexpr char kJson[] = "application/json; charset=utf-8";
constexpr std::size_t kCallsKept = 50;  // for each path
// Connections at the door. The home wants a dozen pictures at once; who is turned away comes back a second
// later.
constexpr int kMostWaiting = 128;

// A name that comes twice keeps its last value. All values are texts, numbers too.
Json::Object FieldsOf(const httplib::Request& request) {
    Json::Object fields;
    for (const auto& [name, text] : request.params) fields[name] = text;
    return fields;
}

// The calls that a deleted account still has.
bool CanRestore(std::string_view path) {
    return path == CairnConfig::API_GET_USER_RESTORE_INFO || path == CairnConfig::API_USER_RESTORE;
}

}  // namespace

namespace Sample {

// The state behind Server, on the heap so that the handlers' pointer to it stays valid. Handlers
// run on httplib's threads, so everything below the mutex is touched only with it held.
struct Server::Core {
    explicit Core(Options given)
        : options(std::move(given)),
          defaultKey(Crypt::DefaltAesKey),
          catalogue(options.catalogue.empty() ? SAMPLE_CATALOGUE : options.catalogue),
          content(options.content.empty() ? SAMPLE_CONTENT : options.content),
          users(options.data / "users") {}

    void Listen();
    // What was asked for the next call of this path, after its delay.
    Hitch WaitForHitch(const std::string& path, std::unique_lock<std::mutex>& lock);
    Reply Answer(const httplib::Request& request, const std::string& body);
    Reply AnswerPage(const httplib::Request& request);
    const User* ReaderOf(const httplib::Request& page) const;
    std::optional<Reply> Read(const httplib::Request& request, const std::string& body, Received& call,
                              User& user);
    // The setting "days" is so many days from today.
    DateTime Now() const {
        const Json::Value* days = settings.if_contains("days");
        // The days are added to a time from SetNow too: 1 March with "days" at 3 gives 4 March.
        return (now ? *now : Dates::FromClock(std::time(nullptr))) +
               std::chrono::days(days ? Json::To<int>(*days) : 0);
    }
    Reply Run(const std::string& path, const Json::Object& fields, User user);
    void TellPage(const httplib::Request& request, std::string& page);

    // Has to stay first: members are built in the order of their declaration, and catalogue,
    // content and users are built from it.
    const Options options;
    const std::string defaultKey;
    const Catalogue catalogue;
    const std::filesystem::path content;
    // Set before Listen starts the thread and not changed afterwards, so it needs no lock.
    std::string address;
    httplib::Server http;
    std::thread thread;

    mutable std::mutex mutex;  // over all below
    // Wakes calls that sleep in a delay or a silent fault, when the server ends or a fault is
    // taken away. They give up the mutex while they sleep, so other calls go on.
    std::condition_variable faultsChanged;
    bool isEnding = false;
    // A fault stays until Behave removes it, while a hitch is used up by one call.
    std::map<std::string, Reply> faults;
    std::map<std::string, Hitch> hitches;
    Json::Object settings;
    std::optional<DateTime> now;
    std::map<std::string, std::vector<Received>> calls;
    Users users;
};

// Returns what the server replies to a call that it can't read.
std::optional<Reply> Server::Core::Read(const httplib::Request& request, const std::string& body,
                                        Received& call, User& user) {
    const bool isRegistration = request.path == Tacet::TcAppConfig::TACET_USER_REGISTRATION_API_URL;
    Wire::Letter letter;
    // Each later check runs only while there is no complaint, so the first one is kept and nothing
    // is deciphered from a form that couldn't be read.
    Wire::Complaint complaint = Wire::ReadForm(request.get_header_value("Content-Type"), body, letter);
    if (const std::size_t mark = request.target.find('?'); mark != std::string::npos)
        call.query = request.target.substr(mark + 1);
    if (complaint.empty()) complaint = Wire::CheckQuery(call.query, letter);

    std::string key = defaultKey;
    std::optional<std::string> token;
    if (isRegistration) {
        // The key stays the default one, since the app hasn't been told the new user's key yet.
        // The user isn't saved here: Run does that if the registration succeeds.
        user = Users::Make();
    } else if (complaint.empty() && !letter.userId.empty()) {
        const User* known = users.Find(letter.userId);
        if (!known) return ReplyFor(Fault::AccountDeleted);
        user = *known;
        key = user.key;
        token = user.installToken;
    }
    if (complaint.empty()) complaint = Wire::Decipher(letter, key, call.fields);
    if (complaint.empty() && token) {
        const std::string used = TextIn(call.fields, "install_token");
        // A former token has to be turned away before TakeOver, which may change the user's token.
        // That is why `token` is read again afterwards, for CheckCommonFields.
        if (IsFormerToken(user, used)) return ReplyFor(Fault::Transferred);
        if (TakeOver(user, used)) users.Save(user);
        token = user.installToken;
        // Developers who look at another year are still here.
        const bool isDeleted = IsDeleted(user, Now());
        // This comes before NoteVisit, so a deleted account that asks for its restoration isn't
        // counted as a visitor.
        if (isDeleted && !CanRestore(request.path)) return ReplyFor(Fault::AccountDeleted);
        if (!isDeleted && NoteVisit(user, Now())) users.Save(user);
    }
    if (complaint.empty()) complaint = Wire::CheckCommonFields(call.fields, letter.userId, token);
    call.userId = letter.userId;
    call.iv = letter.iv;
    if (complaint.empty()) return std::nullopt;
    Log::Warning("sample server: {} refused: {}", request.path, complaint);
    return Reply{400, ""};
}

// The caller must hold the mutex. `user` is a copy that the call changes through the request, so
// every return before users.Save drops the changes.
Reply Server::Core::Run(const std::string& path, const Json::Object& fields, User user) {
    const DateTime time = Now() + ClockAhead(user);
    Request request{fields, user, users, catalogue, address, settings, path, time, content};
    auto data = Call::Run(path, request);
    if (!data) {
        Log::Warning("sample server: nobody answers {}", path);
        return {404, ""};
    }
    if (!request.complaint.empty()) {
        Log::Warning("sample server: {} refused: {}", path, request.complaint);
        return {400, ""};
    }
    // An error that the app is to read goes out with HTTP status 200 and has its own status in the
    // body. Only calls that can't be served get 404 or 400.
    if (request.errorStatus != 0) return {200, Wire::Failure(request.errorStatus, request.errorMessage)};
    const User* before = users.Find(user.id);
    // Without an id there is nobody to save. A user who isn't among the users yet, as after a
    // registration, counts as changed.
    const bool isChanged = !user.id.empty() && (!before || *before != user);
    // A call that comes again may have changed something before, and the answer was lost: then all is told.
    const bool isAgain = fields.at("retry_count").as_int64() > 0;
    if (before && (isChanged || isAgain))
        TellOfChanges(isAgain ? Json::Object() : Belongings(*before, catalogue), Belongings(user, catalogue),
                      *data);
    // Saved only now because TellOfChanges needs the belongings from before the call.
    if (isChanged) users.Save(user);
    // If the data has kList, its value alone is sent and the other fields are left out.
    if (const Json::Value* list = data->if_contains(kList)) return {200, Wire::SuccessWith(*list)};
    return {200, Wire::Success(*data)};
}

Hitch Server::Core::WaitForHitch(const std::string& path, std::unique_lock<std::mutex>& lock) {
    // Taken out before the wait, so a second call of this path that arrives meanwhile isn't hit as
    // well. Delay and LoseReply for one path fill the same Hitch and so strike the same call.
    const auto next = hitches.extract(path);
    if (!next) return {};
    // The mutex is free during the wait, and the end of the server cuts the wait short.
    faultsChanged.wait_for(lock, next.mapped().delay, [&] { return isEnding; });
    return next.mapped();
}

Reply Server::Core::Answer(const httplib::Request& request, const std::string& body) {
    std::unique_lock lock(mutex);
    // Comes first because others can change users and faults during the wait. All that follows
    // sees the state after it.
    const Hitch hitch = WaitForHitch(request.path, lock);
    Received call;
    User user;
    // A call that is refused here isn't kept, so Calls doesn't show it.
    if (const auto refusal = Read(request, body, call, user)) return *refusal;

    auto& seen = calls[request.path];
    if (seen.size() == kCallsKept) seen.erase(seen.begin());
    seen.push_back(call);

    // A lost call shows up in Calls but changes nothing more, as Run is skipped. A lost reply is
    // different: the call is carried out and saved, and only the answer is cut off below.
    if (hitch.losesCall) return {.isLost = true};
    if (hitch.refusal) return *hitch.refusal;
    const auto fault = faults.find(request.path);
    if (fault == faults.end()) {
        Reply reply = Run(request.path, call.fields, std::move(user));
        reply.isLost = hitch.losesReply;
        return reply;
    }
    // A copy, because Behave can erase the entry while this call sleeps in the wait below.
    const Reply reply = fault->second;
    if (reply.isSilent) faultsChanged.wait(lock, [&] { return isEnding || !faults.contains(request.path); });
    return reply;
}

// The address of a page says who looks at it, and proves it by the token of that reader's device.
const User* Server::Core::ReaderOf(const httplib::Request& page) const {
    const auto token = EncryptUtility::Decode(page.get_param_value("install_token"));
    // The pointer leads into users, so it holds only as long as the caller keeps the mutex. Both
    // callers copy the user.
    const User* reader = users.Find(page.get_param_value(Tacet::Core::TcConfig::POST_KEY_UID));
    return reader && token == reader->installToken ? reader : nullptr;
}

void Server::Core::TellPage(const httplib::Request& request, std::string& page) {
    std::lock_guard lock(mutex);
    const User* reader = ReaderOf(request);
    if (!reader) return;
    const Json::Object fields = FieldsOf(request);
    // Filling in works on a copy that is never saved, so looking at a page changes nothing for the
    // reader. For an unknown reader the page stays as it was.
    User user = *reader;
    const DateTime time = Now() + ClockAhead(user);
    Request asked{fields, user, users, catalogue, address, settings, request.path, time, content};
    PageFacts::Fill(page, asked);
}

// What a reader fills in on a page.
Reply Server::Core::AnswerPage(const httplib::Request& request) {
    std::lock_guard lock(mutex);
    const User* reader = ReaderOf(request);
    if (!reader) return {403, ""};
    Json::Object fields = FieldsOf(request);
    // Run insists on this field as a number, and form fields are texts. With 0 the form never
    // counts as a repeated call.
    fields["retry_count"] = 0;
    return Run(request.path, fields, *reader);
}

void Server::Core::Listen() {
    http.set_keep_alive_max_count(1);  // a connection that waits for more would hold up the server's end
    http.Post("/webview/.*", [this](const httplib::Request& request, httplib::Response& response) {
        const Reply reply = AnswerPage(request);
        response.status = reply.status;
        response.set_content(reply.body, kJson);
    });
    // The lookahead keeps page forms out of this route. With a ContentReader httplib leaves the
    // body unparsed, so Wire gets the bytes as they were sent.
    http.Post("/(?!webview/).*", [this](const httplib::Request& request, httplib::Response& response,
                                        const httplib::ContentReader& read) {
        std::string body;
        read([&](const char* bytes, std::size_t size) {
            body.append(bytes, size);
            return true;
        });
        const Reply reply = Answer(request, body);
        response.status = reply.status;
        if (reply.isLost) {
            const auto breakOff = [](std::size_t, std::size_t, httplib::DataSink&) { return false; };
            // Promises one byte more than the body and then breaks off, so the app sees a
            // connection that failed. Even an empty body promises 0 + 1 bytes that never come.
            response.set_content_provider(reply.body.size() + 1, kJson, breakOff);
        } else {
            response.set_content(reply.body, kJson);
        }
    });
    http.Get(".*", [this](const httplib::Request& request, httplib::Response& response) {
        {
            // A GET uses only the delay; the rest of its hitch is used up without effect. The lock
            // ends with this block: files are read without it, and TellPage locks the mutex
            // itself, which would block forever if it were still held here.
            std::unique_lock lock(mutex);
            WaitForHitch(request.path, lock);
        }
        auto bytes = Handout::Read(content, request.path, request.get_param_value("tf"));
        if (bytes && request.path.ends_with(".php")) TellPage(request, *bytes);
        response.status = bytes ? 200 : 404;
        response.set_content(bytes.value_or(""), Handout::TypeOf(request.path));
    });
    thread = std::thread([this] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::yield();  // only then can it be stopped
}

Server::Server(std::unique_ptr<Core> core) : core_(std::move(core)) {}

std::unique_ptr<Server> Server::Start(Options options) {
    auto core = std::make_unique<Core>(std::move(options));
    // The callback stays in http after Start has returned, so it shares ownership of this value
    // instead of pointing to a local one.
    const auto door = std::make_shared<socket_t>(INVALID_SOCKET);
    // By default a second server could take the same port.
    core->http.set_socket_options([door](socket_t socket) {
        *door = socket;
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    int port = core->options.port;
    // Port 0 lets the system choose a free one. If binding fails either way, the port is negative
    // and Start returns null.
    if (port == 0)
        port = core->http.bind_to_any_port(kHost);
    else if (!core->http.bind_to_port(kHost, port))
        port = -1;
    if (port < 0) return nullptr;
    // httplib has already called listen while binding. Calling it again on the same socket sets
    // the length of the queue anew.
    listen(*door, kMostWaiting);
    core->address = fmt::format("http://{}:{}", kHost, port);
    core->Listen();
    return std::unique_ptr<Server>(new Server(std::move(core)));
}

// The order matters: calls asleep in a delay or a silent fault are woken first, then httplib is
// stopped, then its thread is joined. Without the wake-up a silent fault would keep the join
// waiting forever.
Server::~Server() {
    {
        // Set under the mutex, so a call that has just tested isEnding can't fall asleep and miss
        // the notification.
        std::lock_guard lock(core_->mutex);
        core_->isEnding = true;
    }
    core_->faultsChanged.notify_all();
    core_->http.stop();
    core_->thread.join();
}

const std::string& Server::Address() const { return core_->address; }

// Returns a copy as of now. What later calls change is seen through GetUser.
User Server::AddUser(std::size_t keySize) {
    std::lock_guard lock(core_->mutex);
    User user = Users::Make(keySize);
    KnowApp(user);
    core_->users.Save(user);
    return user;
}

// Replaces an earlier fault of the same path.
void Server::Misbehave(std::string path, Fault fault) {
    std::lock_guard lock(core_->mutex);
    core_->faults[std::move(path)] = ReplyFor(fault);
}

void Server::Misbehave(std::string path, int status, std::string body) {
    std::lock_guard lock(core_->mutex);
    core_->faults[std::move(path)] = {status, std::move(body)};
}

// Calls that were held by a silent fault wake up and still send that fault's reply. Only later
// ones are answered normally.
void Server::Behave(const std::string& path) {
    {
        std::lock_guard lock(core_->mutex);
        core_->faults.erase(path);
    }
    core_->faultsChanged.notify_all();
}

void Server::LoseReply(const std::string& path) {
    std::lock_guard lock(core_->mutex);
    core_->hitches[path].losesReply = true;
}

// Goes before LoseReply and Refuse if they are set for the same call.
void Server::LoseCall(const std::string& path) {
    std::lock_guard lock(core_->mutex);
    core_->hitches[path].losesCall = true;
}

void Server::Delay(const std::string& path, std::chrono::milliseconds delay) {
    std::lock_guard lock(core_->mutex);
    core_->hitches[path].delay = delay;
}

// The call is read and kept for Calls but not carried out. It also goes before a fault of the same
// path, which then strikes the next call.
void Server::Refuse(const std::string& path, int status, std::string_view message) {
    std::lock_guard lock(core_->mutex);
    core_->hitches[path].refusal = {200, Wire::Failure(status, message)};
}

void Server::Set(std::string_view name, boost::json::value value) {
    std::lock_guard lock(core_->mutex);
    core_->settings[name] = std::move(value);
}

// From here on the clock stands still until the next SetNow.
void Server::SetNow(DateTime now) {
    std::lock_guard lock(core_->mutex);
    core_->now = now;
}

// An unknown id gives an empty user, not an error.
User Server::GetUser(const std::string& id) const {
    std::lock_guard lock(core_->mutex);
    const User* user = core_->users.Find(id);
    return user ? *user : User();
}

// The id must belong to a known user. `change` runs with the mutex held, so it must not call
// methods of this Server that lock it, or it would wait for itself.
void Server::Change(const std::string& id, const std::function<void(User&)>& change) {
    std::lock_guard lock(core_->mutex);
    User user = *core_->users.Find(id);
    change(user);
    core_->users.Save(user);
}

// A copy, oldest first, with at most kCallsKept entries: the 51st call pushes out the first. Page
// forms and GETs aren't among them.
std::vector<Received> Server::Calls(const std::string& path) const {
    std::lock_guard lock(core_->mutex);
    const auto found = core_->calls.find(path);
    return found == core_->calls.end() ? std::vector<Received>() : found->second;
}

}  // namespace Sample
