#include "sample/server/http/server.h"

#include <netinet/in.h>

#include "core/json/number.h"
#include "core/net/crypt.h"
#include "platform/files/files.h"
#include "platform/log.h"
#include "platform/parse_number.h"
#include "sample/server/http/core.h"
#include "sample/server/http/static_files.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/settings.h"

namespace {

constexpr char kHost[] = "127.0.0.1";
constexpr char kJson[] = "application/json; charset=utf-8";
// Connections that may wait to be accepted. The home screen loads a dozen pictures at once, and a refused
// connection would only be tried again after a second.
constexpr int kMostWaiting = 128;
constexpr std::size_t kLongestCall = 8 << 20;  // bytes

void AllowPortReuse(socket_t listener) {  // even while earlier connections to the port are closing
    const int yes = 1;
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
}

// Tests the port with a separate socket, because the library's server can't be used again after a failed
// bind. If the port can't be used, errno has the reason.
bool IsFree(int port) {
    const int listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    AllowPortReuse(listener);
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<std::uint16_t>(port));
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const bool isFree = bind(listener, reinterpret_cast<sockaddr*>(&place), sizeof place) == 0;
    close(listener);
    return isFree;
}

// Uses the port of the last start if it is free, so that picture addresses stored by apps stay valid.
int Bind(httplib::Server& http, const Sample::Options& options) {
    const auto isBound = [&http](int port) {
        return port > 0 && IsFree(port) && http.bind_to_port(kHost, port);
    };
    if (options.port != 0) return isBound(options.port) ? options.port : -1;
    const std::filesystem::path note = options.dataFolder / "port";
    if (const int last = Json::Number(Files::Read(note).value_or("")); isBound(last)) return last;
    const int port = http.bind_to_any_port(kHost);
    std::ignore = Files::Write(note, std::to_string(port));
    return port;
}

// Returns the time zone of the first start with this folder, because dates are stored without one. If it
// changed with summer time or on a journey, readers would lose hours that they have paid for, or wait longer.
std::chrono::seconds OffsetFromUtc(const std::filesystem::path& data) {
    const std::filesystem::path note = data / "offset";
    if (const auto first = ParseNumber<int>(Files::Read(note).value_or("")))
        return std::chrono::seconds(*first);
    const std::time_t clock = std::time(nullptr);
    const auto offset = Dates::FromClock(clock).time_since_epoch() - std::chrono::seconds(clock);
    std::ignore = Files::Write(note, std::to_string(offset.count()));
    return offset;
}

// Waits for the folder's lock. A server that was killed holds it until its process has ended.
bool Await(FolderLock& folder) {
    constexpr int kTries = 40;
    constexpr std::chrono::milliseconds kPause{50};
    for (int i = 0; i < kTries && !folder.TryLock(); ++i) std::this_thread::sleep_for(kPause);
    return folder.TryLock();
}

}  // namespace

namespace Sample {

Server::Core::Core(std::unique_ptr<FolderLock> folder, Options given)
    : folderLock(std::move(folder)),
      options(std::move(given)),
      utcOffset(OffsetFromUtc(options.dataFolder)),
      defaultKey(Crypt::DefaltAesKey),
      contentFolder(options.contentFolder.empty() ? SAMPLE_CONTENT : options.contentFolder),
      catalogue(contentFolder),
      users(options.dataFolder / "users") {}

void Server::Core::Listen() {
    httpServer.new_task_queue = [] { return std::make_unique<ThreadPerConnection>().release(); };
    httpServer.set_payload_max_length(kLongestCall);
    httpServer.Post("/webview/.*", [this](const httplib::Request& request, httplib::Response& response) {
        const Reply reply = AnswerPageForm(request);
        response.status = reply.status;
        response.set_content(reply.body, kJson);
    });
    httpServer.Post("/(?!webview/).*", [this](const httplib::Request& request, httplib::Response& response,
                                              const httplib::ContentReader& read) {
        std::string body;
        const bool isWhole = read([&](const char* bytes, std::size_t size) {
            body.append(bytes, size);
            return true;
        });
        if (!isWhole) return;  // the call was too long, or the app has closed the connection
        const Reply reply = AnswerCall(request, body);
        response.status = reply.status;
        response.set_content(reply.body, kJson);
        if (reply.connectionBreak) KeepAliveServer::BreakConnection(*reply.connectionBreak);
    });
    httpServer.Get("(?:/packed/[^/]*)?(.*)", [this](const httplib::Request& request,
                                                    httplib::Response& response) {
        const std::string path = request.matches[1];
        auto bytes = StaticFiles::Read(contentFolder, path, request.get_param_value("tf"));
        {
            std::unique_lock lock(mutex);
            if (bytes) StoreCall(path, {});
            if (const OneTimeFault oneTimeFault = TakeOneTimeFault(path, lock); oneTimeFault.connectionBreak)
                KeepAliveServer::BreakConnection(*oneTimeFault.connectionBreak);
        }
        const bool isPage = StaticFiles::IsPage(path);
        if (bytes && isPage) FillPage(request, *bytes);
        response.status = bytes ? 200 : 404;
        response.set_content(bytes.value_or(""),
                             isPage ? "text/html; charset=utf-8" : "application/octet-stream");
    });
    listenThread = std::thread([this] { httpServer.listen_after_bind(); });
    while (!httpServer.is_running()) std::this_thread::yield();  // before that, the server can't be stopped
}

Server::Server(std::unique_ptr<Core> core) : core_(std::move(core)) {}

std::unique_ptr<Server> Server::Start(Options options, std::string* obstacle) {
    const auto fail = [obstacle](std::string why) {
        if (obstacle) *obstacle = std::move(why);
        return nullptr;
    };
    std::error_code ignored;  // if the folder can't be created, saving will report it
    std::filesystem::create_directories(options.dataFolder, ignored);
    auto lock = std::make_unique<FolderLock>(options.dataFolder);
    if (!Await(*lock))
        return fail(fmt::format("another app or server uses {}; close it, or choose another --data",
                                options.dataFolder.string()));
    auto core = std::make_unique<Core>(std::move(lock), std::move(options));
    const auto listener = std::make_shared<socket_t>(INVALID_SOCKET);
    // With the library's own options, a second server could use the same port.
    core->httpServer.set_socket_options([listener](socket_t socket) {
        *listener = socket;
        AllowPortReuse(socket);
    });
    const int port = Bind(core->httpServer, core->options);
    if (port < 0)
        return fail(core->options.port == 0 ? "there is no free port"
                                            : fmt::format("can't use port {}: {}", core->options.port,
                                                          std::generic_category().message(errno)));
    listen(*listener, kMostWaiting);
    core->address = fmt::format("http://{}:{}", kHost, port);
    core->Listen();
    return std::unique_ptr<Server>(new Server(std::move(core)));
}

Server::~Server() {
    {
        std::lock_guard lock(core_->mutex);
        core_->isEnding = true;
    }
    core_->faultsChanged.notify_all();
    core_->httpServer.Stop();
    core_->listenThread.join();
}

const std::string& Server::Address() const { return core_->address; }

std::size_t Server::CountUsers() const {
    std::lock_guard lock(core_->mutex);
    return core_->users.Count();
}

User Server::AddUser(std::size_t keySize) {
    std::lock_guard lock(core_->mutex);
    User user = Users::Create(keySize);
    SetKnowsApp(user);
    std::ignore = core_->users.Save(user);
    return user;
}

void Server::Set(std::string_view name, boost::json::value value) {
    if (!std::ranges::count(kSettings, name))
        return Log::Warning("sample server: unknown setting {}; settings.h lists them", name);
    std::lock_guard lock(core_->mutex);
    core_->settings[name] = std::move(value);
}

void Server::SetNow(DateTime now) {
    std::lock_guard lock(core_->mutex);
    core_->fixedTime = now;
}

User Server::GetUser(const std::string& id) const {
    std::lock_guard lock(core_->mutex);
    const User* user = core_->users.Find(id);
    return user ? *user : User();
}

void Server::ChangeUser(const std::string& id, const std::function<void(User&)>& change) {
    std::lock_guard lock(core_->mutex);
    User user = *core_->users.Find(id);
    change(user);
    std::ignore = core_->users.Save(user);
}

std::vector<ReceivedCall> Server::Calls(const std::string& path) const {
    std::lock_guard lock(core_->mutex);
    const auto found = core_->latestCalls.find(path);
    return found == core_->latestCalls.end() ? std::vector<ReceivedCall>() : found->second;
}

}  // namespace Sample
