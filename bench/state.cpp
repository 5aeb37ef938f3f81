// Taking in the catalogue of a large server, and finding something in it.
#include <benchmark/benchmark.h>

#include "state/master/master_dao.h"

namespace {

// Measures parsing a catalogue, taking it into the DAOs and looking things up there. All
// benchmarks share one generated reply, kept as text, so they work on the same data. The lookups
// first load it into MasterDao, whose static state they then query. The parsing benchmarks leave
// MasterDao alone, which makes their times a base for judging TakeMasterData.
constexpr int kTitles = 3000;
constexpr int kStories = 30000;

// The "data" of a reply with all titles and stories.
const std::string& Reply() {
    // Built on the first call and kept for the whole process.
    static const std::string text = [] {
        Json::Array titles;
        for (int id = 1; id <= kTitles; ++id) {
            Json::Object title{{"tid", id},
                               {"name", fmt::format("恋の物語 第{}巻", id)},
                               {"kana", "こいのものがたり"},
                               {"img", fmt::format("title_{}.png", id)},
                               {"intro", fmt::format("title_{}_introduction.png", id)},
                               {"cptn", "雨の夜に出会った二人の、長い約束のお話。"}};
            // Adds eight keys, bg_color1 to bg_color4 and text_color1 to text_color4.
            for (const char* key : {"bg_color", "text_color"})
                for (int i = 1; i <= 4; ++i) title[fmt::format("{}{}", key, i)] = "#ce5296";
            title["release_date"] = "2024-05-01 09:30:00";
            title["domain"] = fmt::format("title{}", id);
            title["dlgrid"] = id;
            title["common_flag"] = 0;
            titles.push_back(std::move(title));
        }
        Json::Object stories;
        for (int id = 1; id <= kStories; ++id) {
            // Stories are keyed by their id as text, while titles form an array. The remainder
            // spreads them evenly, ten to a title: story 1 belongs to title 2 and story 3,000 to
            // title 1. Within a title, "sort" rises by one from story to story, as their ids lie
            // 3,000 apart.
            stories[std::to_string(id)] = {
                {"gsid", id},
                {"geid", 1},
                {"st", 2},
                {"tid", id % kTitles + 1},
                {"cid", id % 9000},
                {"img", fmt::format("story_{}.png", id)},
                {"name", fmt::format("約束の夜 {}", id)},
                {"detail", "あの日の約束を、彼はまだ覚えていた。二人きりの夜が始まる。"},
                {"dlgrid", id},
                {"epn", 300},
                {"sbepn", 0},
                {"fcid", 1},
                {"rc", 120},
                {"ra", 4.5},
                {"nflag", 0},
                {"asfflg", 0},
                {"plsflg", 0},
                {"cplsflg", 0},
                {"nseflg", 0},
                {"sort", id / kTitles},
                {"bepn", 300},
                {"num", 0},
                {"jacket", ""},
                {"message", ""},
                {"diid", 0},
                {"link", ""},
                {"lcdr", 0}};
        }
        return boost::json::serialize(
            Json::Value{{"common_master_data",
                         {{"m_title", std::move(titles)},
                          {"m_gstory", std::move(stories)},
                          {"m_genre", Json::Array{{{"id", 1}, {"type", 1}, {"sort", 1}}}}}}});
    }();
    return text;
}

void ParseOnly(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Json::Parse(Reply()));
    // Lets the library report bytes per second as well as time.
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * Reply().size()));
}
BENCHMARK(ParseOnly)->Unit(benchmark::kMillisecond);

void LibraryParse(benchmark::State& state) {
    // Parses the same text with Boost.JSON directly, for comparison with Json::Parse.
    for (auto _ : state) benchmark::DoNotOptimize(boost::json::parse(Reply()));
}
BENCHMARK(LibraryParse)->Unit(benchmark::kMillisecond);

void TakeMasterData(benchmark::State& state) {
    for (auto _ : state) {
        // Parsing is part of this time; subtract ParseOnly to get the cost of taking in the data.
        // The result is true on failure.
        const bool hasFailed = MasterDao::CheckCommonMasterData(*Json::Parse(Reply()));
        if (hasFailed) state.SkipWithError("the catalogue can't be read");
    }
}
BENCHMARK(TakeMasterData)->Unit(benchmark::kMillisecond);

void FindStory(benchmark::State& state) {
    MasterDao::CheckCommonMasterData(*Json::Parse(Reply()));
    int id = 0;
    // Walks through the ids 1 to 30,000 and then starts again at 1, so every lookup is for a story
    // that exists.
    for (auto _ : state) benchmark::DoNotOptimize(MasterDao::MGstoryDao()->GetDto(id = id % kStories + 1));
}
BENCHMARK(FindStory);

void ListStoriesOfTitle(benchmark::State& state) {
    MasterDao::CheckCommonMasterData(*Json::Parse(Reply()));
    int id = 0;
    // Goes round the titles 1 to 3,000 in the same way; each has ten stories.
    for (auto _ : state)
        benchmark::DoNotOptimize(MasterDao::MGstoryDao()->GetDtoListTitle(id = id % kTitles + 1));
}
BENCHMARK(ListStoriesOfTitle);

}  // namespace

// Supplies main, which runs all benchmarks registered in the program. A second one in the same
// program would clash when linking.
BENCHMARK_MAIN();
