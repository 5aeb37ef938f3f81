/*
 * Starts the program and runs it in one of three ways: in a window, as a tour that plays a chapter
 * and saves pictures, or along a journey file. main reads the options and the settings; Run then
 * chooses the data folder, starts a sample server if no server is set, and sets up the services
 * before the app starts, as they need the folder and the server's address. The exit code is 0 for
 * success, 1 for a failed tour or journey, and 2 if the program refuses to start.
 */
#include <malloc.h>

#include <boost/algorithm/string/trim.hpp>

#include "app/devtools/devtools.h"
#include "app/options.h"
#include "app/reader_files.h"
#include "app/sample_products.h"
#include "app/sample_videos.h"
#include "app/single_app.h"
#include "app/start.h"
#include "app/tour/journey.h"
#include "app/tour/tour.h"
#include "app/tour/tour_output.h"
#include "core/json/number.h"
#include "core/net/cairn_config.h"
#include "core/net/network_thread.h"
#include "core/net/tc_app_config.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/data_folder.h"
#include "platform/files/files.h"
#include "platform/log.h"
#include "platform/scene/frames.h"
#include "platform/scene/main_thread.h"
#include "platform/sound/sound_output.h"
#include "platform/terminal.h"
#include "platform/window.h"
#include "platform/window_front.h"
#include "sample/server/http/server.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/plans.h"
#include "story/engine/debug/debug_dialog.h"

namespace {

// Adds the sample store, to try purchases with any server.
Setting<bool> SAMPLE_STORE{"SAMPLE_STORE", false};

// Loads the settings, and removes slashes from the ends of server addresses. Returns what is wrong, if
// anything.
std::optional<std::string> LoadSettings(const std::filesystem::path& file) {
    using namespace Tacet::TcAppConfig;
    auto complaint = Settings::Load(file);
    // The pairs hold pointers, so the loop changes the settings themselves. An address that ends
    // in "//" loses both slashes.
    for (const auto& [name, address] : {std::pair("API_DOMAIN", &API_DOMAIN), {"SRC_DOMAIN", &SRC_DOMAIN}}) {
        *address = boost::trim_right_copy_if(address->Get(), [](char letter) { return letter == '/'; });
        // Keeps the first complaint but still trims the other address. An empty address is
        // allowed: ConfigureServices or the sample server fills it in.
        if (!complaint && !address->Get().empty() && !NetworkThread::IsSafe(ParsedUrl(*address)))
            complaint =
                fmt::format("{}: \"{}\" must begin with https:// (or http:// on this machine), not \"{}\"",
                            file.string(), name, address->Get());
    }
    return complaint;
}

// Starts a sample server in this program if the settings name no server.
std::unique_ptr<Sample::Server> StartServer(const std::filesystem::path& data, std::string& obstacle) {
    // A null result alone is no error: it also means that the settings name a server. The caller
    // has to look at `obstacle` to tell the two apart.
    if (!Tacet::TcAppConfig::API_DOMAIN.Get().empty()) return nullptr;
    return Sample::Server::Start({.dataFolder = data / "server"}, &obstacle);
}

// Gives the exit code for a start that is refused, so that callers can return it directly.
int Refuse(std::string_view complaint) {
    Terminal::PrintError(complaint);
    return 2;
}

std::string CannotWrite(const std::filesystem::path& folder, const std::error_code& error) {
    return fmt::format("can't write to {}: {}", folder.string(), error.message());
}

void PrintIgnoredOptions(const Options& options, std::initializer_list<std::string_view> names,
                         std::string_view reason) {
    for (const std::string_view name : names) {
        if (options.givenOptions.contains(name))
            Terminal::PrintError(fmt::format("{} is ignored: {}", name, reason));
    }
}

void ConfigureServices(const Sample::Server* server) {
    using namespace Tacet::TcAppConfig;
    // Comes before the next line, because SRC_DOMAIN falls back to API_DOMAIN and would otherwise
    // stay empty with a sample server.
    if (server) API_DOMAIN = server->Address();
    if (SRC_DOMAIN.Get().empty()) SRC_DOMAIN = API_DOMAIN.Get();
    if (SAMPLE_STORE)
        SetService<Billing>(std::make_unique<Sample::Store>(
            DataFolder::Path() / "store.json", SampleProducts::FindProduct, SampleProducts::IsPlanRunning));
    if (!server) return;
    SetService<RewardedVideos>(std::make_unique<SampleVideos>());
    // Keeps a plain pointer to the server, which must therefore live as long as the store is used.
    // Run holds it until the app's run has ended.
    const auto runs = [server](const Sample::Store::Order& plan) {
        return Sample::IsPlanRunning(server->GetUser(plan.userId), plan.id);
    };
    // Set after the store above, so with a sample server this one takes its place, even if
    // SAMPLE_STORE is on. This store asks the server whether a plan is running.
    SetService<Billing>(
        std::make_unique<Sample::Store>(DataFolder::Path() / "server/store.json", nullptr, runs));
    for (auto* store : {&CairnConfig::STORE_URL, &STORE_PAGE})
        *store = server->Address() + "/webview/store.php";
    // Enables the tools of the story engine.
    if (Devtools::isEnabled) ScriptEngine::DEBUG_HOSTS = {server->Address()};
}

// Prints the folder before any error, since a tour that has failed can still leave pictures there.
int TakeTour(const Tour::RunOptions& plan) {
    const auto obstacle = Tour::Run(plan);
    Terminal::Print(fmt::format("The pictures and transcript.txt are in {}", plan.folder.string()));
    if (obstacle)
        Terminal::PrintError(fmt::format("Playing a chapter automatically has failed: {}", *obstacle));
    return obstacle ? 1 : 0;
}

// The UID in the app's storage decides which of the server's users is meant, so this follows the
// reader of the current data folder.
Sample::User ReaderOn(const Sample::Server& server) {
    return server.GetUser(Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID));
}

// Counts what the reader has paid: points and hearts, but also money, coupons, tickets, keys and candies. One
// payment may count twice.
std::size_t CountPayments(const Sample::Server& server) {
    using namespace CairnConfig;
    const auto ledger = Sample::Ledger(ReaderOn(server));
    const auto answers = server.Calls(API_STORY_PAIDSELECT_SELECTED);
    // Adds the ledger's entries below zero and the answers that used a coupon. Entries of 500, -30
    // and -20 and one answer with a coupon make 3.
    auto count =
        std::ranges::count_if(ledger, [](const Sample::LedgerEntry& entry) { return entry.count < 0; }) +
        std::ranges::count_if(answers, [](const Sample::ReceivedCall& answer) {
            return Json::NumberIn(answer.fields, "coupon_m_get_item_id") != 0;
        });
    // Each call to these paths counts as one payment, without a look at its result.
    for (const char* path :
         {Tacet::TcAppConfig::PURCHASE_API, API_POST_EXCHANGE_ITEM, API_POST_TICKET_USE, API_GACHA_PLAY,
          API_DAILY_FREE_USE_EXCHANGE, API_POST_VOTE_TICKET, API_MYROOM_COOFEE_USE, API_MYROOM_CHARA_RELEASE})
        count += std::ssize(server.Calls(path));
    return static_cast<std::size_t>(count);
}

int Follow(const Options& options, Sample::Server* server) {
    // Needs both tourFolder and journeyFile, which are used without a check.
    Journey::Environment environment{.outputFolder = *options.tourFolder, .answers = options.answers};
    // Can be called more than once, to start the app anew. Loading the settings again may
    // overwrite the server addresses, so ConfigureServices has to follow and put the sample
    // server's address back. Ending the last run comes first, before anything that it uses is
    // replaced.
    environment.startApp = [&] {
        Frames::EndRun();
        // The complaint is dropped because main has already refused a file that has one.
        if (options.settingsFile) std::ignore = LoadSettings(*options.settingsFile);
        ConfigureServices(server);
        Window::OpenInMemory(options.windowSize);
        App::Start();
    };
    // These functions act on the sample server directly, so they stay unset with a server from the
    // settings.
    if (server) {
        environment.loseReply = [server](const std::string& path) {
            server->LoseReply(path, Sample::ConnectionBreak::Within);
        };
        environment.setServerSetting = [server](const std::string& name, const std::string& value) {
            // A value that isn't valid JSON is taken as text: 5 becomes a number and true a bool,
            // but hello becomes a string.
            boost::system::error_code isText;
            const auto json = boost::json::parse(value, isText);
            server->Set(name, isText ? boost::json::value(value) : json);
        };
        environment.balances = [server] {
            using enum Sample::Currency;
            const Sample::User user = ReaderOn(*server);
            return std::array{Sample::BalanceOf(user, Point).Total(), Sample::BalanceOf(user, Heart).Total()};
        };
        environment.countPayments = [server] { return CountPayments(*server); };
    }
    const auto problem = Journey::Run(*options.journeyFile, environment);
    if (problem) Terminal::PrintError(*problem);
    return problem ? 1 : 0;
}

void ReadInWindow(const std::string& link, SingleApp& single) {
    Terminal::IgnoreHangUp();
    SoundOutput::AllowDevice();
    App::Start();
    Frames::Tick();  // loads the title screen, which receives links
    // Receives the link from a later start of the program; an empty link only brings the window to
    // the front. The link is copied for the posted function, which can run after `other` is gone.
    single.Listen([](const std::string& other) {
        Window::BringToFront();
        if (!other.empty()) MainThread::Post([other] { App::OpenLink(other); });
    });
    // Comes after the tick, because before it there is no scene that could receive the link.
    if (!link.empty()) App::OpenLink(link);
    Window::Run();
    // The window has closed, so no further links are accepted while Run ends the app.
    single.StopListening();
}

// Takes the options by value because it may set tourFolder itself.
int Run(Options options) {
    std::unique_ptr<SingleApp> single;
    // Only a start without a tour looks for an open app. A tour can therefore run beside one.
    if (!options.tourFolder) {
        // A first choice of folder, which SingleApp::Begin needs. It is set again below, once the
        // final folder is known.
        DataFolder::Set(options.dataFolder.value_or(DataFolder::DefaultPath("pirou")));
        single = SingleApp::Begin(DataFolder::Path(), options.link);
        // Null means that another instance is open. It has been given the link, so this one ends
        // with success.
        if (!single) {
            PrintIgnoredOptions(options, {"--settings", "--devtools", "--size", "--choose"},
                                "the app is open already");
            return 0;
        }
    }
    if (options.dataFolder) {
        if (const auto complaint = ReaderFiles::Claim(*options.dataFolder)) return Refuse(*complaint);
    }
    // Without a display the run becomes a tour. The steps below therefore ask for tourFolder again
    // instead of relying on the check above.
    if (!options.tourFolder && !Window::Open("Pirou")) {
        Terminal::Print("No display: the app plays a chapter automatically and saves pictures");
        options.tourFolder = DataFolder::Path() / "tour";
    }
    if (options.tourFolder) {
        if (const auto error = Files::PrepareFolder(*options.tourFolder))
            return Refuse(CannotWrite(*options.tourFolder, error));
    }
    // A folder from the options comes first, then one within the tour's output, then one that
    // depends on the server's address. That address is still empty here if a sample server is
    // going to be used, because ConfigureServices runs later.
    const auto data = options.dataFolder   ? *options.dataFolder
                      : options.tourFolder ? TourOutput::ClearDataFolder(*options.tourFolder)
                                           : ReaderFiles::FolderFor(Tacet::TcAppConfig::API_DOMAIN.Get());
    const std::error_code folderError = DataFolder::Set(data);
    // A tour can't do without its folder and stops. In a window the app starts all the same, and
    // the error is printed.
    if (options.tourFolder) {
        if (const auto error = Files::PrepareFolder(data)) return Refuse(CannotWrite(data, error));
        // Keeps pictures that the app saves during a tour out of the user's own picture folder.
        // The 1 replaces a value that is set already.
        setenv("XDG_PICTURES_DIR", (data / "pictures").c_str(), 1);
    } else if (folderError) {
        Terminal::PrintError(CannotWrite(data, folderError));  // the app also tells the reader
    }
    std::string obstacle;
    const auto server = StartServer(data, obstacle);
    if (!obstacle.empty()) {
        // The window may be open by now, so it is closed before the program gives up.
        Window::Close();
        return Refuse(fmt::format("can't start the sample server: {}", obstacle));
    }
    ConfigureServices(server.get());
    int result = 0;
    // Asked before tourFolder, because a journey has a tour folder too and would otherwise be run
    // as a plain tour.
    if (options.journeyFile) {
        result = Follow(options, server.get());
    } else if (options.tourFolder) {
        Window::OpenInMemory(options.windowSize);
        result = TakeTour({*options.tourFolder, options.answers});
    } else {
        PrintIgnoredOptions(options, {"--size", "--choose"}, "there is no --tour");
        // `single` can't be null here: tourFolder is never cleared, so without one now, the block
        // at the top has run and has not returned.
        ReadInWindow(options.link, *single);
    }
    // Ends the app's run while the server still exists, as the server is destroyed when this
    // function returns.
    Frames::EndRun();
    SoundOutput::CloseDevice();
    Window::Close();
    return result;
}

}  // namespace

int main(int count, char** arguments) {
    // Comes before the first output, which may be a complaint about the options.
    Terminal::OpenMissingStreams();
    // Return the memory of unused pictures to the system, instead of keeping it for each thread.
    mallopt(M_MMAP_THRESHOLD, 256 * 1024);
    mallopt(M_ARENA_MAX, 2);
    Options options;
    // Leaves out the first argument, the program's name.
    if (const auto complaint = options.Read({arguments + 1, arguments + count})) return Refuse(*complaint);
    // Answered before the settings are loaded, so that the help also appears when the settings
    // file has an error.
    if (options.help) {
        Terminal::Print(Options::Help());
        return 0;
    }
    if (options.settingsFile) {
        if (const auto complaint = LoadSettings(*options.settingsFile)) return Refuse(*complaint);
    }
    // Set before Run, because ConfigureServices reads isEnabled when it decides about the story
    // engine's tools. The same option also makes the log more detailed.
    Devtools::isEnabled = Log::isVerbose = options.devtools;
    return Run(std::move(options));
}
