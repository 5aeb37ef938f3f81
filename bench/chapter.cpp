// Measures how long a reader waits between the tap on a chapter and its first text, and how much memory is
// used after ten chapters.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "core/storage/session_data.h"
#include "interfaces/story_scripts.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/story_reader.h"

namespace {

using WallClock = std::chrono::steady_clock;

double SecondsSince(WallClock::time_point start) {
    return std::chrono::duration<double>(WallClock::now() - start).count();
}

class Reader : public StoryReader {
public:
    // Runs the app at 30 frames per second, its usual rate, until `isDone` returns true.
    static void TickInTime(const std::function<bool()>& isDone) {
        auto next = WallClock::now();
        while (!isDone()) {
            Tick();
            next += std::chrono::microseconds(33'333);
            std::this_thread::sleep_until(next);
        }
    }
    // Seconds that the chapter's server calls and downloads take without the app's scenes.
    double SecondsForServer() {
        std::filesystem::remove(Script());
        const auto start = WallClock::now();
        const int story = kStory;
        Result(CommonWebRequest::Api(
            CairnConfig::API_GET_SCRIPT,
            {{"scenario_id", 0}, {"gstory_id", story}, {"title_id", 0}, {"chapter_id", 0}}));
        Result(StoryScripts::Fetch(kTitle, kStory, "301011", Script()));
        return SecondsSince(start);
    }
    static std::filesystem::path Script() { return StoryScripts::File(kTitle, kStory, "301011"); }

    using StoryReader::Enter;
    using StoryReader::IsPlaying;
    using StoryReader::kScenario;

    // Reads the last chapter before the special ending, and returns to the home.
    static void ReadAChapter() {
        SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::HomeScene);  // as if opened from the home
        Open(kScenario + 2);
        Read(0, [] { return Scenes::Active() != "PlayScene"; });
        // Closes the popups after the chapter.
        while (Scenes::Active() != "HomeScene") {
            if (*PopupPanel::popupCount > 0) CommonPopupManager::ClosePopup();
            Wait(0.5f);
        }
    }

private:
    void TestBody() override {}
};

// The app's memory, without free memory that the allocator keeps.
double MegabytesInUse() {
    malloc_trim(0);
    std::ifstream file("/proc/self/statm");
    long pages = 0, resident = 0;
    file >> pages >> resident;
    return static_cast<double>(resident) * 4096 / 1e6;
}

void TapToFirstText(benchmark::State& state) {
    double server = 0;
    for (auto _ : state) {
        state.PauseTiming();
        auto reader = std::make_unique<Reader>();
        server += reader->SecondsForServer();
        std::filesystem::remove(Reader::Script());
        state.ResumeTiming();
        Reader::Enter({.scenarioId = Reader::kScenario});
        Reader::TickInTime([] { return Reader::IsPlaying(); });
        state.PauseTiming();
        reader.reset();
        state.ResumeTiming();
    }
    state.counters["server alone, s"] = benchmark::Counter(server, benchmark::Counter::kAvgIterations);
}
BENCHMARK(TapToFirstText)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

void TenChaptersInARow(benchmark::State& state) {
    mallopt(M_MMAP_THRESHOLD, 256 * 1024);  // the same memory settings as in the app's main()
    mallopt(M_ARENA_MAX, 2);
    for (auto _ : state) {
        Reader reader;
        for (int chapter = 1; chapter <= 10; ++chapter) {
            Reader::ReadAChapter();
            if (chapter == 2) state.counters["MB after 2"] = MegabytesInUse();
        }
        state.counters["MB after 10"] = MegabytesInUse();
    }
}
BENCHMARK(TenChaptersInARow)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

}  // namespace
