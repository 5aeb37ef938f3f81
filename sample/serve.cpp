// Runs the sample server as a separate program, for apps on this machine.
#include <csignal>

#include "core/settings.h"
#include "platform/files/data_folder.h"
#include "platform/files/files.h"
#include "platform/parse_number.h"
#include "platform/terminal.h"
#include "sample/server/http/server.h"

namespace {

constexpr std::string_view kHelp =
    "The sample server of Pirou, for apps on this machine.\n"
    "\n"
    "  --port N         port to listen on (default: 8080; 0: any free port)\n"
    "  --data DIR       folder for its readers' accounts (default: ~/.local/share/pirou-server)\n"
    "  --settings FILE  the apps' settings file, needed if it changes DefaltAesKey\n"
    "  --help           shows this text";

int Fail(std::string_view why) {
    Terminal::PrintError(fmt::format("sample-server: {}", why));
    return 1;
}

// Fills `options` from pairs of a name and a value. Returns what is wrong, or nothing if all pairs
// were read. It stops at the first problem, when the pairs before it have already been applied.
std::optional<std::string> Read(std::span<char* const> arguments, Sample::Options& options) {
    for (std::size_t i = 0; i < arguments.size(); i += 2) {
        const std::string_view name = arguments[i];
        if (name != "--port" && name != "--data" && name != "--settings")
            return fmt::format("unknown option {}; --help lists the options", name);
        // The last name of an odd number of arguments has no value: for `--port 9000 --data`, i is
        // 2 and i + 1 equals the size, 3.
        if (i + 1 == arguments.size()) return fmt::format("{} needs a value", name);
        const std::string value = arguments[i + 1];
        if (name == "--port") {
            const auto port = ParseNumber<std::uint16_t>(value);
            if (!port) return fmt::format("--port must be a number from 0 to 65535, not {}", value);
            options.port = *port;
        } else if (name == "--data") {
            options.dataFolder = value;
        } else if (auto problem = Settings::Load(value, Settings::UnknownKeys::Ignore)) {
            return problem;
        }
    }
    return std::nullopt;
}

}  // namespace

int main(int count, char** arguments) {
    Terminal::OpenMissingStreams();
    const std::span<char* const> given(arguments + 1, arguments + count);
    // Comes before the parsing, which would reject --help as an unknown option.
    if (std::ranges::find(given, std::string_view("--help")) != given.end()) {
        Terminal::Print(kHelp);
        return 0;
    }
    Sample::Options options{
        .dataFolder = DataFolder::DefaultPath("pirou-server"), .port = 8080, .mayLackReaders = true};
    if (const auto problem = Read(given, options)) return Fail(*problem);
    // Must follow Read, because --data can replace the default folder.
    if (const auto error = Files::PrepareFolder(options.dataFolder))
        return Fail(fmt::format("can't write to {}: {}", options.dataFolder.string(), error.message()));

    // Block the signals before the server starts its threads, so that only sigwait below receives them.
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    // New threads inherit this mask. A thread started earlier would still take SIGINT or SIGTERM,
    // whose default action ends the process before sigwait can return.
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    std::string obstacle;
    const auto server = Sample::Server::Start(options, &obstacle);
    if (!server) return Fail(obstacle);
    Terminal::Print(server->Address());
    Terminal::Print(fmt::format("Accounts in {}: {}", std::filesystem::absolute(options.dataFolder).string(),
                                server->CountUsers()));
    int signal = 0;
    // Holds the main thread, and with it `server`, until one of the two signals arrives. One that
    // came after the blocking is still pending, so sigwait then returns at once.
    sigwait(&ends, &signal);
    return 0;
}
