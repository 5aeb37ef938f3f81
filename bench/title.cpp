// What the page of a large title costs: 30 characters with 300 stories.
#include <benchmark/benchmark.h>

#include "catalogue/catalogue.h"
#include "catalogue/title/chara_strip.h"
#include "catalogue/title/title_scene_controller.h"
#include "core/storage/session_data.h"
#include "platform/movie/film_screen.h"
#include "tests/support/catalogue.h"
#include "tests/support/story_run.h"

namespace {

constexpr int kCharacters = 30, kStories = 300;

// Builds the whole page in its constructor, so a benchmark that holds a TitleRun can begin at
// once. The content has to be taken in before the page opens, and the constructor returns only
// after the page's container has become active.
class TitleRun : public StoryRun {
public:
    TitleRun() {
        Json::Array characters;
        Json::Object stories;
        for (int i = 0; i < kCharacters; ++i) characters.push_back(Catalogue::Chara(1000 + i, kTitle));
        for (int i = 0; i < kStories; ++i) {
            const int id = 5000 + i;  // all of the first character: their list is the longest there can be
            // The keys "5000" to "5299" repeat the id that is inside each story.
            stories[std::to_string(id)] = Catalogue::Story(
                id, kTitle, {{"cid", 1000}, {"st", 2}, {"fcid", 1}, {"name", "夏の終わり編"}});
        }
        Catalogue::Take({{"m_chara", characters}, {"m_gstory", stories}});
        Titles::OpenPage(*Object::FindFirst<UIRoot>(), kTitle);
        WaitUntil([] {
            const Object* page = Object::Find("TopContainer");
            return page && page->IsActive();
        });
        Wait(2);
    }
    // The test library needs a body before the fixture can be created; the benchmarks create it
    // directly, without a test.
    void TestBody() override {}
    using StoryRun::Tick;
    using StoryRun::Wait;
    using StoryRun::WaitUntil;
};

// Runs the work once, on this thread, and returns the time on the wall. The steady clock isn't
// moved when the system's time is set.
double MillisecondsOf(const std::function<void()>& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// From the tap on the tab to the frame in which its list stands.
void OpeningTheStories(benchmark::State& state) {
    // Each pass needs a new page, because on the old one the list would be there already. Building
    // the page and checking the list happen while the clock is paused.
    for (auto _ : state) {
        state.PauseTiming();
        TitleRun run;
        state.ResumeTiming();
        TitleSceneController::Singleton()->OnTab(2);
        TitleRun::Tick();
        state.PauseTiming();
        // The prologue is one more child, so a full grid has 301. An error replaces the measured
        // time if the list is still incomplete after the single frame.
        if (Object::Find("MainContainer")->Child("StoryGrid")->ChildCount() < kStories)  // and a prologue
            state.SkipWithError("the list isn't there");
        state.ResumeTiming();
    }
}
// The count is fixed because the library would choose it by the measured time alone, and the
// paused building of each page takes time as well.
BENCHMARK(OpeningTheStories)->Iterations(3)->Unit(benchmark::kMillisecond);

void AFrameWhileTheStripGlides(benchmark::State& state) {
    TitleRun run;
    TitleSceneController::Singleton()->OnTab(2);
    // Lets the tab settle first, so that opening its list doesn't count as a part of the frames.
    TitleRun::Wait(2);
    auto* strip = Object::Find("MainContainer")->First<CharaStrip>();
    for (auto _ : state) {
        // A strip that has come to rest is sent on by 15 characters; otherwise later passes would
        // measure a page that stands still.
        if (!strip->IsMoving()) strip->Step(kCharacters / 2);
        TitleRun::Tick();
    }
}
BENCHMARK(AFrameWhileTheStripGlides)->Unit(benchmark::kMillisecond);

// The share of one processor, sound and decoding included.
void PlayingAFilm(benchmark::State& state) {
    TitleRun run;
    Titles::PlayMovie(Tacet::TcAppConfig::SRC_DOMAIN.Get() + "/contents/monday/title/film.mp4", "1",
                      SceneName::TitleScene);
    // Opening the film isn't a part of the share: counting starts when its screen is there.
    TitleRun::WaitUntil([] { return FilmScreen::IsOpen(); });
    for (auto _ : state) {
        const std::clock_t before = std::clock();
        const double passed = MillisecondsOf([] {
            auto next = std::chrono::steady_clock::now();
            for (int i = 0; i < 150; ++i) {
                TitleRun::Tick();
                // Each deadline follows from the one before and not from the present time, so a
                // slow frame is caught up with by the next ones. 150 frames take about 5 seconds.
                std::this_thread::sleep_until(next += std::chrono::microseconds(33'333));
            }
        });
        // std::clock() adds up the processor time of all threads, so the share can exceed 100. One
        // second of it within 5,000 ms gives 100 * 1000 * 1 / 5000 = 20 percent.
        state.counters["percent of a processor"] =
            100.0 * 1000 * static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC / passed;
    }
}
BENCHMARK(PlayingAFilm)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
