// Web pages: what a reader waits for, and what they cost.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include "platform/scene/frames.h"
#include "platform/web/web_view.h"
#include "platform/window.h"
#include "tests/support/test_server.h"

namespace {

// The script writes 300 paragraphs, more than the screen holds, so there is something to scroll.
// Open() recognizes the page by its background colour: change both together.
constexpr char kPage[] =
    "<!doctype html><meta charset=utf-8><body style='background:#ce5396'>"
    "<script>for (let i = 0; i < 300; ++i) document.write('<p>雨の夜、書店で ' + i + '</p>')</script>";

// A page on this machine, on a phone's screen.
class Pages {
public:
    Pages() {
        Window::OpenInMemory({960, 1708});
        server_->Get("/", [](const httplib::Request&, httplib::Response& response) {
            response.set_content(kPage, "text/html");
        });
    }
    // The body runs before the members are destroyed, so the frames end while the server still
    // exists.
    ~Pages() { Frames::EndRun(); }

    // Returns once it has been drawn.
    WebView& Open() const {
        WebView& view = *WebView::Create("Page");
        // The view begins at column 80 and row 220. The pixel that is tested below, column 82 in
        // row 222, lies just inside its corner, and 0xffce5396 is the page's background with full
        // opacity. The loop goes on until that colour appears.
        view.SetMargins({80, 220, 80, 220});
        view.SetVisible(true);
        view.Load(server_.Url("/"));
        while (Window::Picture().Row(222)[82] != 0xffce5396) Frame();
        return view;
    }
    // One thirtieth of a second on the wall, as in the app.
    static void Frame() {
        // Taken before the tick, so that its work is a part of the thirtieth. After a tick that
        // took longer, there is no sleep.
        const auto start = std::chrono::steady_clock::now();
        Frames::Tick();
        std::this_thread::sleep_until(start + std::chrono::duration<double>(Frames::kTickSeconds));
    }

private:
    TestServer server_;
};

void TapToFirstPicture(benchmark::State& state) {
    const Pages pages;
    for (auto _ : state) {
        WebView& view = pages.Open();
        state.PauseTiming();
        // The next frame is drawn without the page. If it stayed in the picture, its colour would
        // end the wait of the next Open() at once.
        view.Host().Destroy();
        Frames::Tick();
        state.ResumeTiming();
    }
}
// Real time, because the sleep between frames uses no processor time and would be missing
// otherwise.
BENCHMARK(TapToFirstPicture)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(10);

void FrameWhileScrolling(benchmark::State& state) {
    const Pages pages;
    pages.Open();
    Vec2 finger(480, 400);
    Touches::Press(0, finger);
    float way = 20;
    for (auto _ : state) {
        finger.y += way;
        // The finger stays down and turns after it has passed an end: from 400 it reaches 1,420 in
        // 51 steps and then goes back by 20 each time.
        if (finger.y > 1400 || finger.y < 400) way = -way;
        Touches::Move(0, finger);
        Frames::Tick();
        benchmark::DoNotOptimize(Window::Picture());
        state.PauseTiming();
        std::this_thread::sleep_for(std::chrono::milliseconds(25));  // the page draws meanwhile
        state.ResumeTiming();
    }
}
BENCHMARK(FrameWhileScrolling)->Unit(benchmark::kMillisecond)->Iterations(100);

// The second number in statm is the resident memory in pages: 25,600 pages of 4,096 bytes are 100
// MB. If the file can't be read, the result is 0.
double MegabytesInUse() {
    std::ifstream file("/proc/self/statm");
    double all = 0, resident = 0;
    file >> all >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1048576;
}

void MemoryOfTwentyPages(benchmark::State& state) {
    const Pages pages;
    const auto open = [&] {
        pages.Open().Host().Destroy();
        Frames::Tick();
    };
    // One page before the first measurement, so that what is set up once for all pages doesn't
    // count as growth.
    open();
    const double before = MegabytesInUse();
    for (auto _ : state) {
        for (int i = 0; i < 20; ++i) open();
    }
    // The growth over all twenty pages together, not for each.
    state.counters["more MB"] = MegabytesInUse() - before;
}
BENCHMARK(MemoryOfTwentyPages)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);

}  // namespace
