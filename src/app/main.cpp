#include "app/options.h"
#include "app/start.h"
#include "core/net/tc_app_config.h"
#include "platform/files/data_folder.h"
#include "platform/log.h"
#include "platform/scene/frames.h"
#include "platform/window.h"
#include "sample/server/server.h"

namespace {

constexpr PixelSize kPictureSize{960, 1708};

// Without a server in the settings there is a small one in this program.
std::unique_ptr<Sample::Server> StartServer(const std::filesystem::path& data) {
    using namespace Tacet::TcAppConfig;
    if (!API_DOMAIN.Get().empty()) return nullptr;
    auto server = Sample::Server::Start({.data = data / "server"});
    if (!server) {
        Log::Error("There is no free port for the sample server");
        return nullptr;
    }
    API_DOMAIN = server->Address();
    if (SRC_DOMAIN.Get().empty()) SRC_DOMAIN = server->Address();
    return server;
}

int Refuse(std::string_view complaint) {
    fmt::print(stderr, "{}\n", complaint);
    return 2;
}

}  // namespace

int main(int count, char** arguments) {
    Options options;
    if (const auto complaint = options.Read({arguments + 1, arguments + count}))
        return Refuse(*complaint + "; --help shows those that there are");
    if (options.help) {
        fmt::print("{}", Options::Help());
        return 0;
    }
    if (options.settings) {
        if (const auto complaint = Settings::Load(*options.settings)) return Refuse(*complaint);
    }
    DataFolder::Set(options.data);
    const auto server = StartServer(options.data);
    if (!Window::Open("Pirou")) {
        const std::filesystem::path picture = options.data / "screen.png";
        Log::Info("There is no display: what it would show is in {}", picture.string());
        Window::OpenInMemory(kPictureSize);
        Window::SaveChanges(picture);
    }
    App::Start();
    Window::Run();
    Frames::EndRun();
    Window::Close();
    return 0;
}
