// Measures how long the home's frames take: while a long feed is scrolled, and while nothing happens.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "home/data/feature_tab_dao.h"
#include "home/data/new_tab_dao.h"
#include "home/screen/home_screen.h"
#include "home/seemore/see_more.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "tests/support/server_screen.h"

namespace {

// Measures frames by calling Frames::Tick directly, without the pause that the app has between
// them. ScrollingAFeed builds its own object tree and needs no server. The other benchmarks start
// from HomeRun, which signs a user in and loads the home, and then change tabs, open a long popup
// or let the home stand still. Times and memory that the benchmark library does not measure itself
// are reported as counters.
constexpr PixelSize kScreen{960, 1708};
constexpr int kBlocks = 40, kPicturesInBlock = 10;

PictureRef MakeJacket(int number) {
    // The multiplier is odd, so each of the 400 numbers gives a different colour in the lower 24
    // bits. From number 7 on the product reaches into the top byte, which the OR keeps at 0xff.
    const Image::Pixel color = 0xff000000u | static_cast<Image::Pixel>(number) * 2'654'435u;
    return Picture::Make(Image(280, 374, color));
}

void AddBlock(Object& table, int number) {
    // Four digits keep the names in numerical order when they are compared as text: "0009" comes
    // before "0010".
    Object* block = Object::Create(fmt::format("{:04}", number), &table);
    auto* title = Object::Create("Label", block)->Add<Label>();
    title->SetText("今夜のおすすめ");
    title->Host().SetPosition(0, 110);
    Object* strip = Object::Create("Strip", block);
    // Ten cells of 152 units make 1520, far more than the 480 that are visible, so most of a
    // strip's pictures are clipped.
    strip->Add<Panel>()->SetClip({480, 187});
    strip->Add<ScrollView>()->SetAxis(Axis::Horizontal);
    auto* grid = Object::Create("Grid", strip)->Add<Grid>();
    grid->SetCellSize({152, 187});
    for (int i = 0; i < kPicturesInBlock; ++i) {
        auto* jacket = Object::Create("Jacket", &grid->Host())->Add<Texture>();
        jacket->SetSize({140, 187});
        jacket->SetCornerRadius(12);
        // Numbers run on across the blocks, so no picture is shared: picture 7 of block 3 is
        // number 37.
        jacket->SetPicture(MakeJacket(number * kPicturesInBlock + i));
    }
    grid->Reposition();
}

// Scrolls a feed of 40 blocks with 400 pictures by 24 units per frame.
void ScrollingAFeed(benchmark::State& state) {
    Window::OpenInMemory(kScreen);
    Object* root = Object::Create("UIRoot");
    root->Add<UIRoot>();
    Object::Create("MainCamera", root)->Add<Camera>();
    Object* feed = Object::Create("Feed", root);
    feed->Add<Panel>()->SetClip({480, 724});
    auto* view = feed->Add<ScrollView>();
    auto* table = Object::Create("Table", feed)->Add<Table>();
    for (int i = 0; i < kBlocks; ++i) AddBlock(table->Host(), i);
    // Places the blocks once all of them exist; the tick after it keeps the first layout out of
    // the measured frames.
    table->Reposition();
    Frames::Tick();
    const bool isDrawn = state.range(0) != 0;
    float offset = 0, way = 24;
    for (auto _ : state) {
        // Turns round before a step would leave the range: with a maximum of 100, offset 96 is
        // followed by 72.
        if (offset + way > view->MaxOffset() || offset + way < 0) way = -way;
        view->MoveTo(offset += way);
        Frames::Tick();
        if (isDrawn) benchmark::DoNotOptimize(Window::TakeScreenshot());
    }
    Frames::EndRun();
}
BENCHMARK(ScrollingAFeed)->ArgName("drawn in memory")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

// The home with the sample server's feed.
class HomeRun : public ServerScreen {
public:
    HomeRun() : ServerScreen(Stories::Sample) {
        BecomeUser();
        Result(CommonWebRequest::RefreshUser());
        Scenes::Load("HomeScene");
        // The table appears only some frames after the scene is loaded. The further wait lets the
        // home settle, so that its start is not measured.
        WaitUntil([] { return Object::Find("ContentsTable") != nullptr; });
        Wait(10);
    }
    void TestBody() override {}
};

// Changes between two tabs of 40 blocks each. Measures the longest frame, and how much memory fifty changes
// leave allocated.
void ChangingTabs(benchmark::State& state) {
    HomeRun home;
    // Fills a tab's layouts through the same reader that takes a server reply. The two tabs get
    // the ids 1000 to 1039 and 2000 to 2039, so none occurs twice.
    const auto fill = [](HomeTabLists& tab, int firstId) {
        Json::Array layouts;
        for (int id = firstId; id < firstId + kBlocks; ++id)
            layouts.push_back({{"hlid", id},
                               {"type", 22},
                               {"name", ""},
                               {"category", 0},
                               {"label", "特集"},
                               {"sort", id},
                               {"img", ""},
                               {"icon", ""},
                               {"mpid", 0}});
        const Json::Value reply = Json::Object{{"list", std::move(layouts)}};
        const HomeDataReader reader(reply, "tab");
        ReadRecords(reader, "list", tab.mHomeLayoutDao);
    };
    fill(EditNewTabData(), 1000);
    fill(EditFeatureTabData(), 2000);
    double longest = 0;
    int tab = 3;
    const auto change = [&] {
        // 7 - tab switches between 3 and 4; the first change goes to 4.
        HomeScreen::Singleton()->OnSelectTab(tab = 7 - tab);
        for (int i = 0; i < 30; ++i) {
            const auto start = std::chrono::steady_clock::now();
            Frames::Tick();
            const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
            longest = std::max(longest, time.count());
        }
    };
    // Shows both tabs once before memory is read, so that what they allocate the first time does
    // not count as growth. This ends on tab 3, as do the fifty changes later, so both readings are
    // taken on the same tab.
    change();
    change();
    const std::size_t before = mallinfo2().uordblks;
    for (auto _ : state) {
        // Drops the frames of the two changes above, which are slower than later ones may be.
        longest = 0;
        for (int i = 0; i < 50; ++i) change();
    }
    state.counters["longest frame, ms"] = longest;
    // Both values are unsigned. They are converted before the subtraction, so that less memory
    // than before gives a negative number and not a huge one.
    state.counters["more memory, KB"] =
        (static_cast<double>(mallinfo2().uordblks) - static_cast<double>(before)) / 1024;
}
BENCHMARK(ChangingTabs)->Iterations(1)->Unit(benchmark::kMillisecond);

// Opens a popup with 300 stories. Measures the time until its first rows exist, and the mean time of a frame
// while it is scrolled.
void OpeningALongList(benchmark::State& state) {
    HomeRun home;
    MHomeLayoutBannerDto entry;
    entry.gstoryId = 101;
    // 300 pointers to one and the same story.
    const MHomeLayoutBannerDao::List stories(300, std::make_shared<const MHomeLayoutBannerDto>(entry));
    using Time = std::chrono::duration<double, std::milli>;
    double frames = 0;
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        SeeMore::ShowSeeMorePopup(E_HomeLayoutType::storyLayoutType, 0, stories, 0, "夜に読む恋");
        // Only the call that shows the popup goes into the benchmark's time. The 30 frames after
        // it let the popup settle and are in neither figure.
        state.SetIterationTime(
            std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        for (int i = 0; i < 30; ++i) Frames::Tick();
        auto* list = Object::Find("SeeMorePopup(Clone)")->First<ScrollView>();
        const auto scrolling = std::chrono::steady_clock::now();
        for (int i = 0; i < 100; ++i) {
            list->MoveTo(24.0f * static_cast<float>(i));
            Frames::Tick();
        }
        // Mean of the 100 frames, in which the list moves from 0 to 2376 units.
        frames = Time(std::chrono::steady_clock::now() - scrolling).count() / 100;
        state.counters["rows"] = static_cast<double>(Object::Find("StoryGrid")->ChildCount());
    }
    state.counters["frame while it scrolls, ms"] = frames;
}
BENCHMARK(OpeningALongList)->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);

// Measures the processor time for the frames of ten seconds, without the sleep between them.
void TenSecondsOfAnIdleHome(benchmark::State& state) {
    HomeRun home;
    constexpr int kFrames = 300;
    for (auto _ : state) {
        // 300 frames are ten seconds at 30 frames per second.
        for (int i = 0; i < kFrames; ++i) Frames::Tick();
    }
}
BENCHMARK(TenSecondsOfAnIdleHome)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

}  // namespace
