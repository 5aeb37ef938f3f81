/*
 * Plays short films written by the tests themselves and checks what can be seen and heard, and how
 * each film ends. Every second of the usual film has its own colour and tone, so a picture and a
 * piece of sound both tell which second they belong to. A Viewer waits for the film in a task and
 * stores its end, while the test moves the app forward frame by frame. TakeSamples() hands over
 * the sound collected since its last call, so tests also call it just to drop what came before the
 * part they measure.
 */
#include <numbers>

#include "platform/draw/display.h"
#include "platform/files/files.h"
#include "platform/movie/film_screen.h"
#include "platform/sound/audio_source.h"
#include "platform/ui/keyboard.h"
#include "sample/film/film_writer.h"
#include "tests/support/screen.h"
#include "tests/support/sound.h"

namespace {

constexpr int kPicturesPerSecond = 24;
constexpr std::array<Image::Pixel, 3> kColors{0xffc02020, 0xff20a040, 0xff3040c0};  // each for one second

class FilmTest : public Screen, public SoundRun {
protected:
    // The screen has the same 16:9 shape as the film, so the film fills it and Shows() can compare
    // every pixel.
    FilmTest() : Screen({480, 270}) {}

    // Writes a film of three seconds, each with its own colour and tone.
    std::filesystem::path WriteFilm(PixelSize size = {320, 180}) {
        const std::filesystem::path file = folder_.Path() / "film.mp4";
        const auto writer = FilmWriter::CreateFilm(file, size, kPicturesPerSecond);
        EXPECT_TRUE(writer);
        std::size_t at = 0;
        for (const Image::Pixel color : kColors) {
            const float hertz = HertzOf(color);
            for (int i = 0; i < kPicturesPerSecond; ++i) {
                std::vector<float> samples;
                // The position runs on from picture to picture, so the wave isn't restarted at
                // each one.
                for (std::size_t end = at + FilmWriter::kSampleRate / kPicturesPerSecond; at < end; ++at) {
                    // The remainder keeps the angle small enough for a float. It causes no jump,
                    // because each tone has a whole number of waves in a second.
                    const float wave = 0.5f * std::cos(2 * std::numbers::pi_v<float> * hertz *
                                                       static_cast<float>(at % FilmWriter::kSampleRate) /
                                                       FilmWriter::kSampleRate);
                    // Once for each of the two channels.
                    samples.insert(samples.end(), {wave, wave});
                }
                EXPECT_TRUE(writer->Add(Image(size.width, size.height, color), samples));
            }
        }
        EXPECT_TRUE(writer->Finish());
        return file;
    }
    static float HertzOf(Image::Pixel color) {
        // Gives 300, 600 and 900 Hz for the three colours in their order.
        return 300.0f * static_cast<float>(1 + (std::ranges::find(kColors, color) - kColors.begin()));
    }

    // The end stays empty for as long as the film is shown, which is how the tests know that it is
    // still running.
    class Viewer : public Component {
    public:
        std::optional<Film::End> end;
        float volume = 1;
        // The path is taken by value because the task outlives the call that starts it.
        Task<> Watch(std::filesystem::path file) { end = co_await FilmScreen::Show(file, volume); }
    };
    static Viewer* Watch(const std::filesystem::path& file) {
        auto* viewer = Object::Create("viewer")->Add<Viewer>();
        viewer->Start(viewer->Watch(file));
        return viewer;
    }
    static Film* Shown() { return Object::FindFirst<Film>(); }

    // Waits for at most 300 frames of the app.
    static bool WaitFor(const std::function<bool()>& condition) {
        for (int frame = 0; frame < 300 && !condition(); ++frame) Wait(Frames::kTickSeconds);
        // Asks once more, so that a condition met in the last frame counts. It must therefore bear
        // being asked repeatedly.
        return condition();
    }
    static bool IsAt(double seconds) {
        // Needs an open film, as the position is read from it at each check.
        return WaitFor([=] { return Shown()->Position() >= seconds; });
    }
    static testing::AssertionResult Shows(Image::Pixel color) {
        const Image screen = Picture();
        return LooksLike(screen, Image(screen.width, screen.height, color), 4);
    }
};

TEST_F(FilmTest, PictureAndSoundStayInSync) {
    const Viewer* viewer = Watch(WriteFilm());
    for (std::size_t second = 0; second < kColors.size(); ++second) {
        SCOPED_TRACE(second);
        // Measures from 0.2 to 0.8 of each second, away from the changes of colour and tone.
        ASSERT_TRUE(IsAt(static_cast<double>(second) + 0.2));
        TakeSamples();
        ASSERT_TRUE(IsAt(static_cast<double>(second) + 0.8));
        EXPECT_TRUE(Shows(kColors[second]));
        EXPECT_NEAR(Loudness(TakeSamples(), HertzOf(kColors[second])), 0.5f, 0.05f);
    }
    EXPECT_FALSE(viewer->end);
    ASSERT_TRUE(WaitFor([&] { return viewer->end.has_value(); }));
    EXPECT_EQ(viewer->end, Film::End::Finished);
    Tick();
    EXPECT_FALSE(FilmScreen::IsOpen());
}

TEST_F(FilmTest, IsCroppedSlightlyToFillAWideScreen) {
    // To fill 600x270, the film becomes 337.5 high and loses a fifth of its height, which is
    // accepted. To fill 900x270 it would lose almost half, so it gets black bars at the sides
    // instead. On 360x270 it is 202.5 high, with bars above and below.
    const struct {
        PixelSize screen;
        Vec2 edge;  // a pixel at the edge of the screen
        bool isFilm;
    } cases[]{{{600, 270}, {2, 135}, true}, {{600, 270}, {300, 2}, true},  {{360, 270}, {180, 2}, false},
              {{360, 270}, {2, 135}, true}, {{900, 270}, {2, 135}, false}, {{270, 600}, {135, 2}, false}};
    Watch(WriteFilm());
    ASSERT_TRUE(IsAt(0.2));
    for (const auto& [screen, edge, isFilm] : cases) {
        Display::SetSize(screen);
        Tick(2);
        const Color color = Picture().At(static_cast<int>(edge.x), static_cast<int>(edge.y));
        EXPECT_EQ(color != kBlack, isFilm) << screen.width << "x" << screen.height << " at " << edge.x;
    }
}

TEST_F(FilmTest, ATouchOrTheBackKeyStopsTheFilmAndResumesTheMusic) {
    auto* music = Object::Create("music")->Add<AudioSource>();
    // 1000 Hz is none of the film's tones, so Loudness() can tell the music from the film.
    music->SetClip(Read(WriteTone("music.wav", 1000, 60)));
    music->Play();
    const std::filesystem::path file = WriteFilm();
    const std::array<std::function<void()>, 2> ends{[] { Tap(Vec2(240, 135)); },
                                                    [] { Keyboard::Press(Key::Back); }};
    for (const auto& end : ends) {
        const Viewer* viewer = Watch(file);
        ASSERT_TRUE(IsAt(0.3));
        TakeSamples();
        Tick(5);
        const std::vector<float> during = TakeSamples();
        EXPECT_LT(Loudness(during, 1000), 0.01f);
        EXPECT_GT(Loudness(during, 300), 0.4f);
        end();
        Tick(3);
        EXPECT_EQ(viewer->end, Film::End::Stopped);
        TakeSamples();
        Tick(30);
        const std::vector<float> after = TakeSamples();
        // The full loudness is 0.5. Rising evenly from 0 to half of that during these 30 frames
        // gives 0.125 on average, while music that came back at once would give about 0.5.
        EXPECT_NEAR(Loudness(after, 1000), 0.125f, 0.05f) << "the music must fade in slowly";
        EXPECT_LT(Loudness(after, 300), 0.01f);
        Tick(30);
        TakeSamples();
        Tick(5);
        EXPECT_GT(Loudness(TakeSamples(), 1000), 0.4f);
    }
}

TEST_F(FilmTest, TheFilmsSoundReplacesTheMusicWithoutAGapOrAClick) {
    auto* music = Object::Create("music")->Add<AudioSource>();
    music->SetClip(Read(WriteTone("music.wav", 1000, 60)));
    music->Play();
    Tick();
    TakeSamples();
    Watch(WriteFilm());
    ASSERT_TRUE(IsAt(0.5));
    const std::vector<float> heard = TakeSamples();
    // A fiftieth of a second in both channels. Even the film's 300 Hz has six waves in it, so a
    // piece without a peak means a gap.
    constexpr std::size_t kPiece = 2 * Sound::kSampleRate / 50;
    for (std::size_t at = 0; at + kPiece <= heard.size(); at += kPiece)
        EXPECT_GT(Peak(std::span(heard).subspan(at, kPiece)), 0.2f) << at / kPiece;
    // A wave of height 0.5 changes by at most 0.5 * 2π * 1000 / kSampleRate between two samples.
    // The film's lower tones change less, so a clearly larger step is a click.
    const float steepest =
        std::numbers::pi_v<float> * 1000 / Sound::kSampleRate;  // largest step in the music
    EXPECT_LT(LargestStep(heard), 1.2f * steepest);
}

// Opening the sound later would interrupt the music and delay the pictures.
TEST_F(FilmTest, TheSoundIsPreparedBeforeTheFilmStarts) {
    const auto data = std::make_shared<const std::string>(Files::Read(WriteFilm()).value());
    const auto sound = AudioClip::Make("film", data);
    const auto work = [](const auto& open) {  // measures CPU time, because the machine may be busy
        timespec before, after;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &before);
        EXPECT_TRUE(open());
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &after);
        // The difference in nanoseconds may be negative: from 1.9 s to 2.1 s it is 1'000'000'000 -
        // 800'000'000, which is still right.
        return (after.tv_sec - before.tv_sec) * 1'000'000'000 + after.tv_nsec - before.tv_nsec;
    };
    const auto usual = work([&] { return AudioDecoder::Open(data); });
    EXPECT_LT(work([&] { return sound->OpenDecoder(); }), usual / 4);
}

TEST_F(FilmTest, StopsWhenTheObjectThatPlaysItIsDestroyed) {
    Viewer* viewer = Watch(WriteFilm());
    ASSERT_TRUE(IsAt(0.3));
    viewer->Host().Destroy();
    Tick(4);
    EXPECT_FALSE(FilmScreen::IsOpen());
    // Drops the sound from before the film was closed. After that, there must be complete silence.
    TakeSamples();
    Tick(3);
    EXPECT_EQ(Peak(TakeSamples()), 0);
}

TEST_F(FilmTest, IsNotCroppedOnAPortraitScreen) {
    Window::OpenInMemory({270, 480});
    Watch(WriteFilm());
    ASSERT_TRUE(IsAt(0.5));
    const Image screen = Picture();
    // Across a width of 270 the film is about 152 high and covers the rows from 164 to 316. Rows
    // 100 and 380 are outside it, and the two red points are near its left and right edges.
    EXPECT_EQ(screen.At(135, 100), kBlack);
    EXPECT_EQ(screen.At(135, 380), kBlack);
    EXPECT_GT(screen.At(5, 240).red, 0.6f);
    EXPECT_GT(screen.At(265, 180).red, 0.6f);
}

TEST_F(FilmTest, InvalidFilesAreReportedAsUnplayable) {
    std::ifstream whole(WriteFilm(), std::ios::binary);
    const std::string film{std::istreambuf_iterator<char>(whole), {}};
    const std::map<std::string, std::string> files{{"empty.mp4", ""},
                                                   {"page.mp4", "<html>Not found</html>"},
                                                   {"half.mp4", film.substr(0, film.size() / 2)}};
    for (const auto& [name, content] : files)
        std::ofstream(folder_.Path() / name, std::ios::binary) << content;
    // This file has a tone but no pictures, so sound alone must not count as a film.
    WriteTone("sound.mp4", 440, 1);
    for (const char* name : {"missing.mp4", "empty.mp4", "page.mp4", "half.mp4", "sound.mp4"}) {
        SCOPED_TRACE(name);
        const Viewer* viewer = Watch(folder_.Path() / name);
        ASSERT_TRUE(WaitFor([&] { return viewer->end.has_value(); }));
        EXPECT_EQ(viewer->end, Film::End::Unplayable);
    }
}

// Decoding a second of a film with thousands of frames would fill the memory.
TEST_F(FilmTest, RejectsThousandsOfFramesASecond) {
    constexpr int kRate = 10'000;
    const std::filesystem::path file = folder_.Path() / "fast.mp4";
    const auto writer = FilmWriter::CreateFilm(file, {16, 16}, kRate);
    const std::vector<float> silence(2 * FilmWriter::kSampleRate / kRate);
    // Writes 1000 tiny pictures, a tenth of a second of film. The file is small, and only its rate
    // is extreme.
    for (int i = 0; i < kRate / 10; ++i) ASSERT_TRUE(writer->Add(Image(16, 16, kColors[0]), silence));
    ASSERT_TRUE(writer->Finish());
    const Viewer* viewer = Watch(file);
    ASSERT_TRUE(WaitFor([&] { return viewer->end.has_value(); }));
    EXPECT_EQ(viewer->end, Film::End::Unplayable);
}

TEST_F(FilmTest, ADamagedFilmPlaysAndIsReportedAsDamaged) {
    const std::filesystem::path file = WriteFilm();
    std::ifstream whole(file, std::ios::binary);
    std::string film{std::istreambuf_iterator<char>(whole), {}};
    // The first 400 bytes and the second half stay intact, so the film can still be opened, but
    // bytes in between are wrong.
    for (std::size_t i = 400; i < film.size() / 2; i += 61) film[i] = static_cast<char>(i);
    std::ofstream(file, std::ios::binary) << film;
    const Viewer* viewer = Watch(file);
    ASSERT_TRUE(WaitFor([&] { return viewer->end.has_value(); }));
    EXPECT_EQ(viewer->end, Film::End::Damaged);
    viewer = Watch(file);
    // By now the film has played past some of the damage, so there is something to report when the
    // tap stops it.
    ASSERT_TRUE(IsAt(1));
    Tap(Vec2(240, 135));
    Tick(3);
    EXPECT_EQ(viewer->end, Film::End::Damaged) << "the reader stopped it, but damage must still be reported";
}

}  // namespace
