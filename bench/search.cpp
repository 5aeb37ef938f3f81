// What the search costs: the list of 500 titles, when it opens, is scrolled and is filtered, and a page of
// results that is at hand.
#include <benchmark/benchmark.h>

#include "core/storage/tc_permanent_data.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/scroll_view.h"
#include "search/data/search_data_stocker.h"
#include "search/titles/title_list_scene_controller.h"
#include "tests/support/catalogue.h"
#include "tests/support/data_run.h"
#include "tests/support/screen.h"

namespace {

// Times the title list as a user works with it, and a lookup in the cache of search results.
// TitleListRun fills the catalogue first; the list can then be opened, used and closed through its
// static methods. The cache benchmark needs neither a catalogue nor a screen.
constexpr int kTitles = 500;

class TitleListRun : public DataRun, public Screen {
public:
    TitleListRun() {
        Json::Array titles, charas;
        for (int id = 1; id <= kTitles; ++id) {
            titles.push_back(
                Catalogue::Title(id, {{"name", fmt::format("夜の題名{}", id)}, {"cptn", "灯りを消すまで"}}));
            charas.push_back(Catalogue::Chara(id, id));
        }
        Catalogue::Take({{"m_title", titles}, {"m_chara", charas}});
        Root();
    }
    void TestBody() override {}

    // The instance goes by the name "Titles(Clone)", by which Close finds it. Close therefore
    // needs an open list.
    static void Open() {
        Layout::Load("Prefabs/Scene/SearchTop/Titles")->Instantiate(Object::Find("MainCamera"));
    }
    static void Close() { Object::Find("Titles(Clone)")->DestroyNow(); }
    using Run::Tick;
};

void OpeningTheTitles(benchmark::State& state) {
    TitleListRun run;
    for (auto _ : state) {
        TitleListRun::Open();
        TitleListRun::Tick();
        // Closes the list untimed, so that the next iteration opens a new one and lists don't pile
        // up.
        state.PauseTiming();
        TitleListRun::Close();
        state.ResumeTiming();
    }
}
BENCHMARK(OpeningTheTitles)->Unit(benchmark::kMillisecond);

void ScrollingTheTitles(benchmark::State& state) {
    TitleListRun run;
    TitleListRun::Open();
    auto* list = Object::FindFirst<TitleListSceneController>()->grid->Host().Nearest<ScrollView>();
    float offset = 0;
    for (auto _ : state) {
        // Moves 24 units per frame and wraps at the end: with a last offset of 1,000, 984 is
        // followed by 8. The list must be longer than its view, because fmod with a divisor of 0
        // gives NaN.
        offset = std::fmod(offset + 24, list->LastOffset());
        list->MoveTo(offset);
        TitleListRun::Tick();
    }
}
BENCHMARK(ScrollingTheTitles)->Unit(benchmark::kMillisecond);

void FilteringTheTitles(benchmark::State& state) {
    TitleListRun run;
    TitleListRun::Open();
    auto* titles = Object::FindFirst<TitleListSceneController>();
    bool isNarrow = false;
    for (auto _ : state) {
        // Alternates between "7", which 95 of the 500 names contain, and no filter, starting with
        // "7". The mean time covers both directions.
        titles->name->SetText(std::exchange(isNarrow, !isNarrow) ? "" : "7");
        titles->OnTitleSearchButton();
        TitleListRun::Tick();
    }
}
BENCHMARK(FilteringTheTitles)->Unit(benchmark::kMillisecond);

void APageAtHand(benchmark::State& state) {
    SearchTop::SearchDataStocker cache;
    SearchResultDto::Send page{.category = SearchResultDto::Category::gstory, .limit_max = 10};
    for (int i = 0; i < 30; ++i) {
        page.SetWords(fmt::format("#溺愛 社長 {}", i));
        cache.Add(page, SearchTop::SearchDataStocker::Page(10));
    }
    // The request still holds the words set last, those ending in 29, so this looks up the page
    // that was added last.
    for (auto _ : state) benchmark::DoNotOptimize(cache.GetRange(page));
}
BENCHMARK(APageAtHand);

}  // namespace
