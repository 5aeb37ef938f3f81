// What a large bookshelf costs, with 500 stories read and 3,000 bought: when a list of it opens, when a
// search has one letter more, and a frame while it is scrolled.
#include <benchmark/benchmark.h>

#include "bookshelf/list/shelf_page.h"
#include "bookshelf/store/user_repository.h"
#include "tests/bookshelf/large_shelf.h"

namespace {

// Each benchmark builds a ShelfRun, whose constructor fills the shelf and the store and opens the
// bookshelf before the timed loop starts. Opening and OneLetterMore then drive the ShelfPage of
// one tab directly through Fill and Filter, while the scrolling moves the shared List and runs a
// frame for each step.
constexpr int kRead = 500, kBought = 3000;

class ShelfRun : public LargeShelf {
public:
    ShelfRun() : LargeShelf(kBought) {
        Add("read_at", kRead);
        std::vector<UBookshelfPurchased> stories;
        // Five stories in a row share a title, which is the id of the first of them: 7 - (7 - 1) %
        // 5 = 6, so 6 to 10 all get title 6.
        for (int id = 1; id <= kBought; ++id)
            stories.push_back(*UBookshelfPurchased::Read(
                Json::Object{{"m_gstory_id", id}, {"m_title_id", id - (id - 1) % 5}}));
        Tacet::TcPermanentData::SetData("BOOKSHELF_RENEWAL_FIRST_ACCESS", "1");
        Result(UserRepository::InsertOrReplace(std::move(stories)));
        LargeShelf::Open();
    }
    void TestBody() override {}

    static ShelfPage& Page(std::string_view tab) { return *List().Host().Child(tab)->Get<ShelfPage>(); }
    using LargeShelf::List;
    using Run::Tick;
};

void Opening(benchmark::State& state, const char* tab) {
    ShelfRun run;
    ShelfPage& page = ShelfRun::Page(tab);
    page.Host().SetShown(true);
    for (auto _ : state) {
        page.Fill();
        page.Filter("");
        ShelfRun::Tick();
    }
}
BENCHMARK_CAPTURE(Opening, read, "Reading")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Opening, bought, "Purchased")->Unit(benchmark::kMillisecond);

void OneLetterMore(benchmark::State& state) {
    ShelfRun run;
    ShelfPage& page = ShelfRun::Page("Purchased");
    page.Fill();
    bool isLonger = false;
    // exchange returns the old value, so the first search is the short one, and later ones add and
    // remove the last letter by turns.
    for (auto _ : state) page.Filter(std::exchange(isLonger, !isLonger) ? "夜の話12" : "夜の話1");
}
BENCHMARK(OneLetterMore)->Unit(benchmark::kMillisecond);

void ScrollingTheBookshelf(benchmark::State& state) {
    ShelfRun run;
    float offset = 0;
    for (auto _ : state) {
        // Wraps to the start 100 units before the end, so the list keeps moving however many
        // iterations run.
        offset = std::fmod(offset + 24, ShelfRun::List().LastOffset() - 100);
        ShelfRun::List().MoveTo(offset);
        ShelfRun::Tick();
    }
}
BENCHMARK(ScrollingTheBookshelf)->Unit(benchmark::kMillisecond);

}  // namespace
