// What long pages and films cost.
#include <benchmark/benchmark.h>

#include "platform/files/files.h"
#include "platform/movie/film_decoder.h"
#include "platform/ui/ui.h"
#include "platform/window.h"
#include "reader/page/story_list.h"
#include "sample/film/film_writer.h"
#include "tests/support/files.h"

namespace {

// Novel builds a window in memory with a list of 3000 lines, which one benchmark lengthens and
// another scrolls. The film benchmark uses no window: it writes a short film to a temporary
// folder, loads it into memory and decodes it picture by picture. All of this preparation is done
// before the timed loops.
constexpr int kLines = 3000;
constexpr int kBlock = 100;

class Novel {
public:
    Novel() {
        Window::OpenInMemory({960, 1708});
        Object* root = Object::Create("UIRoot");
        root->Add<UIRoot>();
        Object::Create("MainCamera", root)->Add<Camera>();
        Object* lines = Object::Create("Lines", root);
        lines->Add<Panel>()->SetClip({480, 798});
        list = root->Add<StoryList>();
        list->view = lines->Add<ScrollView>();
        Add(kLines);
        // Draws once here, so that the first picture of all the lines is not measured.
        Window::Picture();
    }
    ~Novel() { Frames::EndRun(); }

    // const, since only the pointer belongs to the Novel; the list behind it does grow.
    void Add(int count) const {
        for (int i = 0; i < count; ++i) {
            list->Add("Reader/Novel/Line")
                .Get<Label>()
                ->SetText("棚の札に、ひとつ。値札に、ふたつ。窓に貼られた");
            list->Take(34);
        }
        list->Complete();
    }

    StoryList* list;
};

void AddingABlockToANovel(benchmark::State& state) {
    const Novel novel;
    for (auto _ : state) novel.Add(kBlock);
}
// The novel keeps its new lines, so each iteration works on a longer one. With 20 iterations it
// grows from 3000 to 5000 lines, and a fixed number keeps runs comparable.
BENCHMARK(AddingABlockToANovel)->Unit(benchmark::kMillisecond)->Iterations(20);

void FrameOfANovelThatScrolls(benchmark::State& state) {
    const Novel novel;
    float offset = 0;
    for (auto _ : state) {
        novel.list->view->MoveTo(offset += 7);
        Frames::Tick();
        Frames::Draw();
    }
}
BENCHMARK(FrameOfANovelThatScrolls)->Unit(benchmark::kMillisecond);

// Of 1280 x 720, with something new in each. A phone has 33 ms for it, on a thread of its own.
void PictureOfAFilm(benchmark::State& state) {
    constexpr PixelSize kSize{1280, 720};
    constexpr int kRate = 24, kPictures = 96;
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.Path() / "film.mp4";
    const auto writer = FilmWriter::Open(file, kSize, kRate);
    // Sound for the length of one picture, two values for each sample.
    const std::vector<float> silence(2 * FilmWriter::kRate / kRate);
    for (int i = 0; i < kPictures; ++i) {
        Image picture(kSize.width, kSize.height, 0xff1b1a48);
        // A band 300 pixels wide moves 9 to the right with each picture and 1 with each row, and
        // wraps at the edge. In row 0 it covers 0 to 299 in the first picture and 9 to 308 in the
        // second.
        for (int y = 0; y < kSize.height; ++y)
            for (int x = 0; x < 300; ++x) picture.Row(y)[(x + i * 9 + y) % kSize.width] = 0xfff28a97 + y;
        writer->Add(picture, silence);
    }
    writer->Finish();
    // The decoders share the bytes in memory, so reading the file is not measured.
    const auto data = std::make_shared<const std::string>(*Files::Read(file));
    auto decoder = FilmDecoder::Open(data, kSize.width);
    double time = 0;
    for (auto _ : state) {
        // 96 pictures at 24 per second last 4 seconds. After that a new decoder starts from the
        // beginning, and its opening is part of the measured time.
        if (decoder->HasEnded()) {
            decoder = FilmDecoder::Open(data, kSize.width);
            time = 0;
        }
        benchmark::DoNotOptimize(decoder->Read(time, time + 1.0 / kRate));
        time += 1.0 / kRate;
    }
}
BENCHMARK(PictureOfAFilm)->Unit(benchmark::kMillisecond);

}  // namespace
