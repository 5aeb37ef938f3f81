// The sample server as a separate program: its options, its settings and its data folder.

#include <gmock/gmock.h>

#include <csignal>

#include "core/net/cairn_config.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_http_web_request.h"
#include "core/storage/tc_permanent_data_core.h"
#include "tests/support/data_run.h"

namespace {

// Judges the real executable by one line of its output; its exit code isn't checked.
class SampleServerProgramTest : public DataRun {
protected:
    // Starts the server, and ends it when it has printed `number` lines. Returns the last of them.
    static std::string Run(const std::string& options, std::string_view first = "", int number = 1,
                           const std::function<void(const std::string& line)>& meanwhile = {}) {
        // The shell prints its own process ID, and `exec` then turns it into the server, so
        // SIGTERM reaches the server itself. Limits, variables and the folder set by `first` pass
        // on to it.
        const std::string command =
            fmt::format("echo $$; {} exec \"{}\" --port 0 {} 2>&1", first, SAMPLE_SERVER, options);
        const std::unique_ptr<std::FILE, int (*)(std::FILE*)> program(popen(command.c_str(), "r"), pclose);
        // Keeps the line break. At the end of the output it returns an empty string, so a server
        // that stops early fails the expectation instead of blocking the test.
        const auto readLine = [&program] {
            std::array<char, 1000> line{};
            return std::string(std::fgets(line.data(), line.size(), program.get()) ? line.data() : "");
        };
        const int process = std::stoi(readLine());
        std::string line;
        while (number-- > 0) line = readLine();
        if (meanwhile) meanwhile(line);
        // Must come before `program` is destroyed, because pclose waits for the process to end. A
        // process that has already ended keeps its ID until then, so the signal can't hit another
        // one.
        kill(process, SIGTERM);
        return line;
    }
};

TEST_F(SampleServerProgramTest, RejectsInvalidOptionsAndSettings) {
    const std::string folder = (Folder() / "readers").string();
    EXPECT_THAT(Run("--data " + folder), testing::StartsWith("http://127.0.0.1:"));
    EXPECT_THAT(Run("--help"), testing::StartsWith("The sample server"));
    // 70000 is above 65535, the highest port, and /proc takes no new folders.
    for (const char* wrong : {"--port abc", "--port 70000", "--data /proc/readers", "--data", "--nonsense 1"})
        EXPECT_THAT(Run("--data " + folder + ' ' + wrong), testing::StartsWith("sample-server: ")) << wrong;
    // With XFSZ ignored, a write beyond the limit fails instead of killing the process, so the
    // server can still report it through the pipe.
    constexpr char kNoRoom[] = "trap '' XFSZ; ulimit -f 0;";  // no file can grow, as on a full disk
    EXPECT_THAT(Run("--data " + folder, kNoRoom), testing::StartsWith("sample-server: can't write"));

    const std::string settings = (Folder() / "settings.json").string();
    const auto runWith = [&](const char* content) {
        // The temporary stream closes at the end of this statement, so the file is complete before
        // the server reads it.
        std::ofstream(settings) << content;
        return Run("--data " + folder + " --settings " + settings);
    };
    EXPECT_THAT(runWith(R"({"SAMPLE_STORE": true})"), testing::StartsWith("http://"))
        << "settings of the app are accepted, too";
    EXPECT_THAT(runWith(R"({"DefaltAesKey": 1})"), testing::StartsWith("sample-server: "));
}

// The account may be in another data folder.
TEST_F(SampleServerProgramTest, TheAppIsNotToldThatAnUnknownAccountWasDeleted) {
    Tacet::Core::TcPermanentDataCore::SetIdentity(
        {{"UID", "1Stranger"}, {"INSTALL_TOKEN", "token"}, {"AES_KEY", "0123456789abcdef"}});
    Run("--data " + (Folder() / "readers").string(), "", 1, [](std::string address) {
        // The line still ends with its line break, which can't be part of the address.
        Tacet::TcAppConfig::API_DOMAIN = address.substr(0, address.find('\n'));
        const auto error = Result(Tacet::SendOnce(CairnConfig::API_GET_MASTER_CHECK, {})).errorInfo;
        EXPECT_EQ(error.errorStatus, Tacet::TcHttpWebRequest::ErrorStatus::Maintenance);
        EXPECT_THAT(error.message, testing::HasSubstr("--data"));
    });
}

TEST_F(SampleServerProgramTest, UsesTheSameDataFolderWhereverItIsStarted) {
    // Passes no `--data`, so the folder must come from XDG_DATA_HOME and not from the current
    // folder. The second line of output names it.
    const auto place = [&](const char* start) {
        std::filesystem::create_directories(Folder() / start);
        return Run(
            "",
            fmt::format("cd {}; export XDG_DATA_HOME={};", (Folder() / start).string(), Folder().string()),
            2);
    };
    const std::string common = (Folder() / "pirou-server: 0").string();
    EXPECT_THAT(place("here"), testing::HasSubstr(common));
    EXPECT_THAT(place("there"), testing::HasSubstr(common));
}

}  // namespace
