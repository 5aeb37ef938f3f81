/*
 * Uses a lock on the data folder to decide which app is first, and a named pipe in that folder to
 * pass links to it. Begin takes the lock or hands the link over; Listen then starts a thread that
 * runs ReadLinks until StopListening wakes and joins it.
 */
#include "app/single_app.h"

#include <fcntl.h>
#include <limits.h>
#include <sys/stat.h>
#include <unistd.h>

#include "platform/terminal.h"

namespace {

constexpr std::chrono::milliseconds kPatience{5000}, kPause{20};
static_assert(SingleApp::kMaxLinkLength < PIPE_BUF);  // a link and its line break fit into one write

// Writes the link as a line. Returns false if no app is listening.
bool HandOver(const std::filesystem::path& pipe, const std::string& link) {
    std::error_code ignored;
    if (!std::filesystem::is_fifo(pipe, ignored)) return false;
    // Without O_NONBLOCK, this would block until some app reads; with it, it fails at once if none
    // does.
    const int file = open(pipe.c_str(), O_WRONLY | O_NONBLOCK | O_CLOEXEC);
    if (file < 0) return false;
    // Only the first line is sent, because the listening app takes each line as a link of its own.
    const std::string line = link.substr(0, link.find('\n')) + '\n';
    const bool isWritten = write(file, line.data(), line.size()) > 0;
    close(file);
    return isWritten;
}

}  // namespace

std::unique_ptr<SingleApp> SingleApp::Begin(const std::filesystem::path& data, const std::string& link) {
    const std::filesystem::path pipe = data / "links";
    auto lock = std::make_unique<FolderLock>(data);
    // Tries the lock first each time, since the other app may end while this one waits.
    for (auto waited = kPause; !lock->TryLock(); waited += kPause) {
        const bool isHandedOver = HandOver(pipe, link);
        if (!isHandedOver && waited < kPatience) {
            std::this_thread::sleep_for(kPause);
            continue;
        }
        const char* result =
            isHandedOver && !link.empty() ? ", and opens the link" : ". Close it first to start it again";
        Terminal::Print(fmt::format("The app is open already{}", result));
        return nullptr;
    }
    return std::unique_ptr<SingleApp>(new SingleApp(pipe, std::move(lock)));
}

SingleApp::~SingleApp() { StopListening(); }

void SingleApp::Listen(std::function<void(const std::string& link)> onLink) {
    std::error_code ignored;
    if (!std::filesystem::is_fifo(pipePath_, ignored)) std::filesystem::remove_all(pipePath_, ignored);
    mkfifo(pipePath_.c_str(), 0600);
    // Open it for writing too. Otherwise reading would end when another instance closes the pipe.
    pipeFile_ = open(pipePath_.c_str(), O_RDWR | O_CLOEXEC);
    if (pipeFile_ >= 0) thread_ = std::thread([this, onLink = std::move(onLink)] { ReadLinks(onLink); });
}

void SingleApp::StopListening() {
    if (!thread_.joinable()) return;
    // The flag must be set before the write that wakes the blocked read, or the thread would go on
    // reading.
    isEnding_ = true;
    std::ignore = write(pipeFile_, "\n", 1);
    thread_.join();
    // Only after the join, because the thread reads from this file.
    close(pipeFile_);
}

void SingleApp::ReadLinks(const std::function<void(const std::string& link)>& onLink) const {
    std::string text;
    std::array<char, 4096> bytes{};
    while (true) {
        const ssize_t count = read(pipeFile_, bytes.data(), bytes.size());
        if (isEnding_ || count <= 0) return;
        text.append(bytes.data(), static_cast<std::size_t>(count));
        // An incomplete line stays in `text` until a later read brings its end.
        for (std::size_t end = 0; (end = text.find('\n')) != text.npos; text.erase(0, end + 1))
            onLink(text.substr(0, end));
    }
}
