// From the tap on the footer to the menu, with its pictures still on their way and without the server's part.
#include <benchmark/benchmark.h>

#include "tests/support/story_run.h"

namespace {

class Reader : public StoryRun {
public:
    static void OpenMenu() {
        Go(SceneName::MyPageScene);
        WaitUntil([] {
            const Object* menu = Object::Find("Entries");
            return menu && menu->IsActive() && menu->Child("Skin")->IsShown();
        });
    }
    static void Leave() {
        Go(SceneName::BookshelfScene);
        Arrives(SceneName::BookshelfScene);
        Wait(2);
    }
    // The same call without the menu.
    static double ServersPart() {
        const auto start = std::chrono::steady_clock::now();
        Result(CommonWebRequest::Api(CairnConfig::API_GET_MYPAGE));
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    }

private:
    void TestBody() override {}
};

void OpeningTheMenu(benchmark::State& state) {
    Reader reader;
    for (auto _ : state) {
        const double server = Reader::ServersPart();
        const auto start = std::chrono::steady_clock::now();
        Reader::OpenMenu();
        const std::chrono::duration<double> all = std::chrono::steady_clock::now() - start;
        state.SetIterationTime(std::max(0.0, all.count() - server));
        Reader::Leave();
    }
}
BENCHMARK(OpeningTheMenu)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
