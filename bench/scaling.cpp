// Measures how the app handles a service with a lot of content: opens, drags and leaves homes with many
// blocks, and lists with many stories. The time should grow in proportion to the amount, and with 100 blocks
// or 500 stories no step should take longer than a frame (33 ms). The longest steps took 11 ms with 100
// blocks, 23 ms with 300, 13 ms with 500 stories, and 94 ms with 2,000.
#include <benchmark/benchmark.h>
#include <time.h>

#include "home/seemore/see_more.h"
#include "platform/files/files.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/scroll_view.h"
#include "tests/support/server_screen.h"

namespace {

constexpr int kTitles = 200, kStoriesOfTitle = 10;
// Types of blocks with stories: a row, a list, two columns, and covers.
constexpr int kBlockKinds[] = {2, 15, 13, 21};
constexpr int kStoriesInBlock = 8;
constexpr float kLeastDrag = 1000;  // layout units; the benchmark fails if dragging moved the list by less

int StoryId(int number) {
    const int story = number % (kTitles * kStoriesOfTitle);
    return (story / kStoriesOfTitle + 1) * 100 + story % kStoriesOfTitle + 1;
}

Json::Object Title(int title) {
    Json::Array stories;
    for (int story = 0; story < kStoriesOfTitle; ++story) {
        const int id = title * 100 + story + 1, chapter = id * 10 + 1;
        const Json::Object first{{"id", chapter},
                                 {"scenario", 20'000'000 + chapter},
                                 {"script", 30'000'000 + chapter},
                                 {"name", "第1話"}};
        stories.push_back({{"id", id},
                           {"name", fmt::format("夜の物語 {}", id)},
                           {"detail", "灯りを消すまでの、短い約束。"},
                           {"message", "傘は一本だけ。"},
                           {"rating_count", 12},
                           {"rating_average", 4.5},
                           {"chapters", {first}}});
    }
    return {{"id", title},
            {"domain", "bridge"},
            {"name", fmt::format("夜の題名 {}", title)},
            {"kana", "よるのだいめい"},
            {"caption", "雨の日の約束"},
            {"introduction", "傘は一本だけ。"},
            {"released", "2024-04-01"},
            {"background_colours", {"#1b1a48", "#3c3f8f", "#a45ba4", "#faf7f9"}},
            {"text_colours", {"#ffffff", "#0e1438", "#ce5396", "#6d6a80"}},
            {"character", {{"id", title * 10 + 1}, {"name", "蓮"}}},
            {"stories", std::move(stories)}};
}

// 2,000 stories, and a home that shows some of them in this many blocks.
Json::Object Content(int blocks) {
    Json::Array titles, feed;
    for (int title = 1; title <= kTitles; ++title) titles.push_back(Title(title));
    for (int block = 0; block < blocks; ++block) {
        Json::Array stories;
        for (int i = 0; i < kStoriesInBlock; ++i) stories.push_back(StoryId(block * kStoriesInBlock + i));
        feed.push_back({{"type", kBlockKinds[static_cast<std::size_t>(block) % std::size(kBlockKinds)]},
                        {"label", fmt::format("今夜のおすすめ {}", block)},
                        {"stories", std::move(stories)}});
    }
    return {{"titles", std::move(titles)}, {"feeds", {{"free", std::move(feed)}}}};
}

// Measures steps in processor time of the main thread, so that other programs don't matter.
class Steps {
public:
    template <class Work>
    void Take(Work work) {
        const double start = Now();
        work();
        const double time = Now() - start;
        total_ += time;
        longest_ = std::max(longest_, time);
        ++count_;
    }
    void Take(int count = 1) {
        for (int i = 0; i < count; ++i) Take([] { Frames::Tick(); });
    }
    double Total() const { return total_; }  // ms
    double Longest() const { return longest_; }
    double Mean() const { return total_ / count_; }

private:
    static double Now() {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
    }
    double total_ = 0, longest_ = 0;
    int count_ = 0;
};

class LargeService : public ServerScreen {
public:
    explicit LargeService(int blocks) {
        PackCatalogue(serialize(Content(blocks)));
        StartServerAgain();
        BecomeUser();
        Result(CommonWebRequest::RefreshUser());
    }
    void TestBody() override {}

    static std::size_t Blocks() {
        const Object* table = Object::Find("ContentsTable");
        return table ? table->ChildCount() : 0;
    }
    // Opens the home. Runs until all its blocks are loaded, and for another 60 frames.
    static Steps OpenHome(std::size_t blocks) {
        Scenes::Load("HomeScene");
        Steps steps;
        for (int quiet = 0; quiet < 60; quiet = Blocks() >= blocks ? quiet + 1 : 0) {
            steps.Take();
            if (Blocks() < blocks) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return steps;
    }
    static Steps DragList() {
        constexpr int kTimes = 10, kMoves = 20;
        constexpr Vec2 kFrom{240, 300}, kWay{0, 20};  // in pixels: the start of a drag, and its way per frame
        Steps steps;
        for (int time = 0; time < kTimes; ++time) {
            Touches::Press(0, kFrom);
            steps.Take();
            for (int move = 1; move <= kMoves; ++move) {
                Touches::Move(0, kFrom + kWay * static_cast<float>(move));
                steps.Take();
            }
            Touches::Release(0, kFrom + kWay * static_cast<float>(kMoves));
            steps.Take();
        }
        return steps;
    }
};

void Report(benchmark::State& state, const Steps& opened, const Steps& dragged, const Steps& left) {
    state.SetIterationTime(opened.Total() / 1000);
    state.counters["longest step"] = opened.Longest();
    state.counters["dragged, mean step"] = dragged.Mean();
    state.counters["dragged, longest"] = dragged.Longest();
    state.counters["left"] = left.Total();
}

void LargeHome(benchmark::State& state) {
    const auto blocks = static_cast<std::size_t>(state.range(0));
    const LargeService service(static_cast<int>(blocks));
    for (auto _ : state) {
        const Steps opened = LargeService::OpenHome(blocks);
        const Steps dragged = LargeService::DragList();
        const float way = Object::Find("ContentsTable")->Nearest<ScrollView>()->Offset();
        if (way < kLeastDrag) state.SkipWithError("the home wasn't dragged");
        Steps left;
        Scenes::Load("BookshelfScene");
        left.Take();
        Report(state, opened, dragged, left);
    }
}
BENCHMARK(LargeHome)->ArgName("blocks")->Arg(10)->Arg(100)->Arg(300)->Iterations(1)->UseManualTime()->Unit(
    benchmark::kMillisecond);

void LongList(benchmark::State& state) {
    const auto rows = static_cast<std::size_t>(state.range(0));
    const LargeService service(1);
    LargeService::OpenHome(1);
    MHomeLayoutBannerDao::List stories;
    for (std::size_t i = 0; i < rows; ++i) {
        MHomeLayoutBannerDto entry;
        entry.gstoryId = StoryId(static_cast<int>(i));
        stories.push_back(std::make_shared<const MHomeLayoutBannerDto>(entry));
    }
    for (auto _ : state) {
        Steps opened;
        opened.Take([&] {
            SeeMore::ShowSeeMorePopup(E_HomeLayoutType::storyLayoutType, 0, stories, 0, "夜に読む恋");
        });
        const Object& cards = *Object::Find("StoryGrid");
        while (cards.ChildCount() < rows) opened.Take();
        opened.Take(60);
        const Steps dragged = LargeService::DragList();
        if (cards.Nearest<ScrollView>()->Offset() < kLeastDrag)
            state.SkipWithError("the list wasn't dragged");
        Steps left;
        left.Take([] { Object::Find("SeeMorePopup(Clone)")->DestroyNow(); });
        left.Take();
        Report(state, opened, dragged, left);
    }
}
BENCHMARK(LongList)->ArgName("rows")->Arg(50)->Arg(500)->Arg(2000)->Iterations(1)->UseManualTime()->Unit(
    benchmark::kMillisecond);

}  // namespace
