// Program for the script bench/network. It loads 30 pictures like a screen, and sends a call one second after
// each reply, like a reader who taps.
#include <thread>

#include "core/net/http_exchange.h"
#include "platform/scene/main_thread.h"

namespace {

// A single loop polls all requests every 10 ms, with no thread of its own for each. PendingRequest
// keeps one request going through its repeats until it succeeds. The pictures start together,
// while only one tap is under way at a time.
constexpr double kPause = 5;  // seconds until a failed request is repeated

const auto start = std::chrono::steady_clock::now();
double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count(); }

struct PendingRequest {
    HttpExchange::Request request;
    // begin stays the same through all repeats, so end - begin includes failed tries and the
    // pauses between them. An end of 0 means not done yet.
    double begin = 0, next = begin, end = 0;
    std::unique_ptr<HttpExchange> exchange = nullptr;

    // Also does the work: it starts the exchange when its time has come and plans the next try
    // after a failure. A request that nobody asks about does not advance. One that fails at 2 s
    // starts again at 7 s.
    bool IsDone() {
        if (!exchange && end == 0 && next <= Now()) exchange = std::make_unique<HttpExchange>(request);
        if (!exchange || !exchange->IsDone()) return end > 0;
        if (exchange->Status() == 200)
            end = Now();
        else
            next = Now() + kPause;
        exchange.reset();
        return end > 0;
    }
};

}  // namespace

int main(int, char** arguments) {
    const HttpExchange::Request picture{.url = arguments[1], .limit = HttpExchange::kPictureLimit};
    const HttpExchange::Request call{.url = arguments[1], .form = {{"param", std::string(700, 'x')}}};
    std::vector<PendingRequest> pictures(30);
    for (PendingRequest& each : pictures) each.request = picture;
    PendingRequest tap{call};
    double longest = 0;
    for (bool isOver = false; !isOver;) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        MainThread::RunPosted();
        // count_if asks each picture in each round. A test that stops at the first unfinished one
        // would hold back those behind it.
        const bool hasAll = std::ranges::count_if(pictures, &PendingRequest::IsDone) == std::ssize(pictures);
        if (!tap.IsDone()) continue;
        longest = std::max(longest, tap.end - tap.begin);
        // The wait is counted from one second ahead, when the next tap is due.
        tap = PendingRequest{call, Now() + 1};
        // Ends with a finished tap, so the last wait is in the result too.
        isOver = hasAll;
    }
    fmt::print("all pictures after {:.1f} s; the longest wait after a tap: {:.1f} s\n", Now(), longest);
}
