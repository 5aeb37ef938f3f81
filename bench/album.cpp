// An album of 300 pictures: opening it, and a frame while it is scrolled from end to end.
#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include "sample/server/line/wire.h"
#include "tests/myroom/album_run.h"

namespace {

constexpr int kPictures = 300;

class LargeAlbum : public AlbumRun {
public:
    LargeAlbum() {
        Json::Array pictures;
        for (int id = 1; id <= kPictures; ++id)
            pictures.push_back({{"m_album_id", id},
                                {"m_gstory_id", kStory},
                                {"release_flag", 1},
                                {"album_type", 1},
                                // An address of its own for each: none is drawn from another's pixels.
                                {"thumbnail_file_name", fmt::format("contents/album/type-small.png?{}", id)},
                                {"download_file_name", "contents/album/type.png"}});
        server_->Misbehave(CairnConfig::API_ALBUM_LIST, 200,
                           Sample::Wire::Success({{"main_album_list", {{"11", std::move(pictures)}}}}));
        Enter();
    }
    void TestBody() override {}

    static void OpenList() {
        TapText("月曜の夜、書店で");
        WaitUntil([] { return Object::Find("AlbumGrid") && !Names("AlbumGrid").empty(); });
    }
    static void CloseList() {
        CommonPopupManager::ClosePopup();
        Wait(2);
    }
    // To the end of the list and back. Returns the frames.
    static int Scroll() {
        constexpr float kStep = 60;  // units, as a quick finger
        auto* list = Object::Find("AlbumGrid")->Nearest<ScrollView>();
        int frames = 0;
        for (const float way : {kStep, -kStep})
            for (float offset = way > 0 ? 0 : list->LastOffset(); offset >= 0 && offset <= list->LastOffset();
                 offset += way, ++frames) {
                list->MoveTo(offset);
                Tick();
                Window::Picture();
            }
        return frames;
    }
};

// Most memory that the process has had so far.
double Megabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return static_cast<double>(usage.ru_maxrss) / 1024;
}

void OpeningALargeAlbum(benchmark::State& state) {
    LargeAlbum album;
    for (auto _ : state) {
        LargeAlbum::OpenList();
        state.PauseTiming();
        LargeAlbum::CloseList();
        state.ResumeTiming();
    }
}
BENCHMARK(OpeningALargeAlbum)->Unit(benchmark::kMillisecond);

void ScrollingALargeAlbum(benchmark::State& state) {
    LargeAlbum album;
    LargeAlbum::OpenList();
    const double before = Megabytes();
    double frames = 0;
    for (auto _ : state) frames += LargeAlbum::Scroll();
    state.counters["frames"] = benchmark::Counter(frames, benchmark::Counter::kIsRate);
    state.counters["more_MB"] = Megabytes() - before;
}
BENCHMARK(ScrollingALargeAlbum)->Unit(benchmark::kMillisecond);

}  // namespace
