// The sample server as a program of its own, for apps on this machine:
//
//     sample-server [--port N] [--data DIR] [--settings FILE]
//
// The settings are the app's: both must know the same key.
#include <csignal>

#include "core/settings.h"
#include "sample/server/server.h"

namespace {

int Fail(std::string_view why) {
    fmt::print(stderr, "sample-server: {}\n", why);
    return 1;
}

}  // namespace

int main(int count, char** arguments) {
    Sample::Options options{.data = "sample-server", .port = 8080};
    for (int i = 1; i < count; i += 2) {
        const std::string_view name = arguments[i];
        if (i + 1 == count) return Fail(fmt::format("{} needs a value", name));
        const std::string value = arguments[i + 1];
        if (name == "--port") {
            options.port = std::atoi(value.c_str());
        } else if (name == "--data") {
            options.data = value;
        } else if (name == "--settings") {
            if (const auto problem = Settings::Load(value)) return Fail(*problem);
        } else {
            return Fail(fmt::format("there is no option {}", name));
        }
    }

    // Before the server's threads begin, so that this one hears the signal.
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    const auto server = Sample::Server::Start(options);
    if (!server) return Fail(fmt::format("port {} is taken", options.port));
    fmt::print("{}\n", server->Address());
    std::fflush(stdout);
    int signal = 0;
    sigwait(&ends, &signal);
    return 0;
}
