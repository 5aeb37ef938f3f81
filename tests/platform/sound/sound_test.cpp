/*
 * Measures the samples that the mixer produces, to check volumes, fades, loops and damaged files,
 * and that sounds start and end without clicks. Most tests have no audio device: Tick then mixes a
 * frame of sound, TakeSamples returns and empties what has collected, and Loudness measures one
 * frequency in it. Clicks show up as steps between samples that are larger than the tone itself
 * would make. The last tests open SDL devices through environment variables, which must be set
 * before the device is opened.
 */
#include <numbers>

#include "platform/files/files.h"
#include "platform/sound/audio_source.h"
#include "tests/support/sound.h"

namespace {

// The samples of the two channels alternate. At 48000 pairs a second, which fits the 40 pairs in a
// wave of 1200 Hz below, this is 3200.
constexpr std::size_t kFrame = 2 * Sound::kSampleRate / 30;  // samples in a frame of the app

class SoundTest : public SoundRun {
protected:
    static AudioSource* AddSource() { return Object::Create("source")->Add<AudioSource>(); }
    std::shared_ptr<AudioClip> Tone(float hertz, float seconds) {
        return Read(WriteTone("tone.wav", hertz, seconds));
    }
    // Returns the steepest step between neighbouring samples of a sine wave. For 440 Hz and a peak
    // of 0.5 it is 0.5 * 2 * pi * 440 / 48000, about 0.029.
    static float StepOf(float hertz, float peak) {
        return peak * 2 * std::numbers::pi_v<float> * hertz / Sound::kSampleRate;
    }
    // The result points into heard, so a temporary vector may be passed only if the span is used
    // in the same expression.
    std::span<const float> Frame(const std::vector<float>& heard, std::size_t index) {
        return std::span(heard).subspan(index * kFrame, kFrame);
    }
};

TEST_F(SoundTest, AClipPlaysOnceAtItsOriginalVolume) {
    AudioSource* source = AddSource();
    source->SetClip(Tone(440, 0.5f));
    EXPECT_FLOAT_EQ(source->Clip()->Length(), 0.5f);
    Tick();
    TakeSamples();
    source->Play();
    EXPECT_TRUE(source->IsPlaying());
    Tick(20);
    EXPECT_FALSE(source->IsPlaying());
    const std::vector<float> heard = TakeSamples();
    ASSERT_EQ(heard.size(), 20 * kFrame);
    for (std::size_t frame = 0; frame < 20; ++frame)
        EXPECT_NEAR(Loudness(Frame(heard, frame), 440), frame < 15 ? 0.5f : 0, 0.01f) << frame;
}

TEST_F(SoundTest, EveryFormatPlaysAndLoopsWithoutAClick) {
    for (const char* file : {"tone.mp3", "tone.ogg", "tone-opus.ogg", "tone.m4a"}) {
        SCOPED_TRACE(file);
        AudioSource* source = AddSource();
        source->SetClip(Read(SourceFolder() / "tests/platform/assets/sounds" / file));
        ASSERT_TRUE(source->Clip());
        EXPECT_NEAR(source->Clip()->Length(), 2, 0.04f);
        source->SetLoop(true);
        source->Play();
        // The tone lasts 60 frames. These 2 and the next 30 leave the loop point inside the 60
        // frames of seam, whose last frame shows that the sound goes on after it.
        Tick(2);
        TakeSamples();
        Tick(30);
        EXPECT_NEAR(Loudness(TakeSamples(), 440), 0.5f, 0.03f);
        Tick(60);
        EXPECT_TRUE(source->IsPlaying());
        const std::vector<float> seam = TakeSamples();
        EXPECT_GT(Loudness(Frame(seam, 59), 440), 0.47f);
        // AAC is coded in blocks of fixed size, so the end of this file may hold padding; its step
        // at the loop point isn't checked.
        const bool endsWithWholeBlock = std::string_view(file) == "tone.m4a";
        EXPECT_TRUE(endsWithWholeBlock || LargestStep(seam) < 2 * StepOf(440, 0.5f));
        source->Stop();
        Tick(2);
    }
}

// Returns a measure of clicks: small for smooth waves, large if the samples jump. It is the largest third
// difference between samples.
float SharpestBend(std::span<const float> samples) {
    float sharpest = 0;
    // Steps of 2 keep to one channel. The weights 1, -3, 3, -1 cancel any curve up to the second
    // degree: 0, 1, 4, 9 gives 9 - 12 + 3 - 0 = 0, while a jump 0, 0, 0, 1 gives 1.
    for (std::size_t i = 6; i < samples.size(); ++i) {
        const float bend = samples[i] - 3 * samples[i - 2] + 3 * samples[i - 4] - samples[i - 6];
        sharpest = std::max(sharpest, std::abs(bend));
    }
    return sharpest;
}

TEST_F(SoundTest, TheAppsMusicLoopsWithoutAClick) {
    for (const auto& piece : std::filesystem::directory_iterator(SourceFolder() / "assets/sounds/BGM")) {
        const auto decoder =
            AudioDecoder::Open(std::make_shared<const std::string>(Files::Read(piece.path()).value()));
        ASSERT_TRUE(decoder);
        // Samples in one pass, always even, so that it holds whole pairs. It must exceed kAround,
        // or the subtraction below would wrap around; 10000 samples are about 0.1 seconds.
        const auto length = 2 * static_cast<std::size_t>(decoder->Seconds() * Sound::kSampleRate);
        constexpr std::size_t kNear = 200, kAround = 10000;
        std::vector<float> samples(length + kAround);
        ASSERT_EQ(decoder->Read(samples, true), samples.size());
        EXPECT_FALSE(decoder->IsDamaged()) << piece.path();
        const auto bend = [&](std::size_t from, std::size_t to) {
            return SharpestBend(std::span(samples).subspan(from, to - from));
        };
        // Music has sharp sounds of its own, so the limit comes from the stretches before and
        // after the loop point, without the 200 samples next to it.
        const float musics =
            std::max(bend(length - kAround, length - kNear), bend(length + kNear, samples.size()));
        EXPECT_LT(bend(length - kNear, length + kNear), 2 * musics) << piece.path();
    }
}

TEST_F(SoundTest, AVolumeSetInEachFrameChangesSmoothly) {
    AudioSource* source = AddSource();
    source->SetClip(Tone(1200, 2));  // 1200 Hz, so that a frame contains whole waves
    source->SetVolume(0);
    source->Play();
    Tick();
    TakeSamples();
    for (int frame = 1; frame <= 30; ++frame) {
        // Each volume is reached gradually in the course of the next frame. If it applied at once,
        // the first wave would measure 0.5 / 30, about 0.017, instead of nearly 0.
        source->SetVolume(static_cast<float>(frame) / 30);
        Tick();
    }
    const std::vector<float> heard = TakeSamples();
    for (std::size_t wave = 0; wave < heard.size() / 80; ++wave) {  // a wave has 40 sample pairs
        // The volume rises from 0 to 1 over 1200 waves, and the middle of a wave counts: wave 599
        // gives 0.5 * 599.5 / 1200, about 0.25.
        const float expected = 0.5f * (static_cast<float>(wave) + 0.5f) / 1200;
        ASSERT_NEAR(Loudness(std::span(heard).subspan(wave * 80, 80), 1200), expected, 0.001f) << wave;
    }
}

TEST_F(SoundTest, VolumeChangesDoNotClick) {
    AudioSource* source = AddSource();
    source->SetClip(Tone(100, 10));
    source->Play();
    // The order matters: the second change undoes the first, and hiding the object comes last
    // because it ends the sound.
    const std::vector<std::function<void()>> changes{
        [&] { source->SetMute(true); }, [&] { source->SetMute(false); }, [&] { source->SetVolume(0.2f); },
        [&] { source->SetVolume(1); }, [&] { source->Host().SetShown(false); }};
    Tick();
    TakeSamples();
    for (std::size_t i = 0; i < changes.size(); ++i) {
        changes[i]();
        Tick(3);
        EXPECT_LT(LargestStep(TakeSamples()), 1.2f * StepOf(100, 0.5f)) << i;
    }
    EXPECT_FALSE(source->IsPlaying());
    Tick();
    EXPECT_EQ(Peak(TakeSamples()), 0);
}

TEST_F(SoundTest, StoppingASoundMidWaveDoesNotClick) {
    const std::filesystem::path file = WriteTone("whole.wav", 100, 1);
    std::string wave = Files::Read(file).value();
    // At 100 Hz a second has 400 quarter waves, each of 120 samples with 2 bytes.
    constexpr std::size_t kHead = 44, kQuarter = 2 * Sound::kSampleRate / 400;  // bytes
    // Makes the tone start and end at a peak. The erase takes the first quarter wave and comes
    // before size() is read, so three more quarters go from the end, which leaves one quarter of
    // the last wave.
    wave.erase(kHead, kQuarter).resize(wave.size() - kQuarter - 2 * kQuarter);
    // The temporary stream closes the file at the end of this statement, before Read opens it.
    std::ofstream(file, std::ios::binary) << wave;
    AudioSource* source = AddSource();
    source->PlayOnce(Read(file));
    Tick(40);
    const std::vector<float> heard = TakeSamples();
    EXPECT_GT(Peak(heard), 0.49f);
    // An abrupt start or end would be a step of 0.5. This limit asks for at least 40 steps between
    // silence and the peak.
    EXPECT_LT(LargestStep(heard), 0.5f / 40);
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(SoundTest, AFadeOutContinuesAfterItsObjectIsDestroyed) {
    AudioSource* source = AddSource();
    source->SetClip(Tone(900, 10));
    source->Play();
    Tick();
    source->FadeTo(0.5f, 1);
    TakeSamples();
    Tick(30);
    std::vector<float> heard = TakeSamples();
    // Halfway from 1 to 0.5 the volume is 0.75, times the tone's peak of 0.5. The fade below
    // starts at 0.5 and is halfway at 0.25, which gives 0.125.
    EXPECT_NEAR(Loudness(Frame(heard, 14), 900), 0.375f, 0.01f);
    source->Stop(1);
    source->Host().DestroyNow();
    Tick(31);
    heard = TakeSamples();
    EXPECT_NEAR(Loudness(Frame(heard, 14), 900), 0.125f, 0.01f);
    EXPECT_NEAR(Loudness(Frame(heard, 30), 900), 0, 0.01f);
}

TEST_F(SoundTest, AFadeCanLastAMinute) {
    AudioSource* source = AddSource();
    source->SetClip(Tone(900, 10));
    source->Play();
    Tick();
    source->FadeTo(0, 60);
    TakeSamples();
    Tick(30);
    // One second of the 60 has passed. The tolerance is smaller than the change so far, 0.5 / 60
    // or about 0.008, so a fade that hadn't begun would fail.
    EXPECT_NEAR(Loudness(Frame(TakeSamples(), 29), 900), 0.5f * 59 / 60, 0.005f);
}

TEST_F(SoundTest, SourcesAndEffectsAreMixed) {
    AudioSource* music = AddSource();
    music->SetClip(Read(WriteTone("music.wav", 300, 3, 0.2f)));
    music->Play();
    AudioSource* effects = AddSource();
    effects->SetVolume(0.5f);
    effects->PlayOnce(Read(WriteTone("one.wav", 600, 1, 0.4f)));
    // The volumes multiply: 0.4 * 0.5 * 0.5 = 0.1, while the effect before it gets 0.4 * 0.5 =
    // 0.2.
    effects->PlayOnce(Read(WriteTone("other.wav", 900, 2, 0.4f)), 0.5f);
    Tick(30);
    std::vector<float> heard = TakeSamples();
    EXPECT_NEAR(Loudness(heard, 300), 0.2f, 0.01f);
    EXPECT_NEAR(Loudness(heard, 600), 0.2f, 0.01f);
    EXPECT_NEAR(Loudness(heard, 900), 0.1f, 0.01f);
    effects->Stop();
    Tick(2);
    TakeSamples();
    Tick(10);
    heard = TakeSamples();
    EXPECT_NEAR(Loudness(heard, 300), 0.2f, 0.01f);
    EXPECT_NEAR(Loudness(heard, 900), 0, 0.01f);
}

TEST_F(SoundTest, AClipThatIsStillLoadingStartsWhenItIsLoaded) {
    AudioSource* source = AddSource();
    source->SetClip(AudioClip::Load(WriteTone("late.wav", 440, 1)));
    EXPECT_EQ(source->Clip()->State(), AudioClip::LoadState::Loading);
    source->Play();
    EXPECT_TRUE(source->IsPlaying());
    ASSERT_TRUE(WaitUntil([&] { return source->Clip()->State() == AudioClip::LoadState::Loaded; }));
    Tick(30);
    EXPECT_FALSE(source->IsPlaying());
    const std::vector<float> heard = TakeSamples();
    // The wait took an unknown number of frames, so the measured part is counted back from the
    // end.
    EXPECT_NEAR(Loudness(std::span(heard).last(30 * kFrame), 440), 0.5f, 0.02f);
}

TEST_F(SoundTest, InvalidFilesStaySilent) {
    std::ifstream whole(SourceFolder() / "tests/platform/assets/sounds/tone.ogg", std::ios::binary);
    const std::string ogg{std::istreambuf_iterator<char>(whole), {}};
    const std::map<std::string, std::string> files{
        {"empty.mp3", ""},
        {"page.mp3", "<!DOCTYPE html><html><body>Not found</body></html>"},
        {"list.mp3", "#EXTM3U\n#EXT-X-TARGETDURATION:5\n#EXTINF:5,\nfile:///etc/passwd\n#EXT-X-ENDLIST\n"},
        {"head.ogg", ogg.substr(0, 100)},
        {"zeros.wav", std::string(5000, '\0')}};
    for (const auto& [name, content] : files)
        std::ofstream(folder_.Path() / name, std::ios::binary) << content;
    for (const char* name :
         {"missing.mp3", "", "empty.mp3", "page.mp3", "list.mp3", "head.ogg", "zeros.wav"}) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(Read(folder_.Path() / name));
        AudioSource* source = AddSource();
        source->SetClip(AudioClip::Load(folder_.Path() / name));
        source->Play();
        ASSERT_TRUE(WaitUntil([&] { return source->Clip()->State() == AudioClip::LoadState::Failed; }));
        Tick();
        EXPECT_FALSE(source->IsPlaying());
    }
    EXPECT_EQ(Peak(TakeSamples()), 0);
}

// Resampling would turn each sample into thousands.
TEST_F(SoundTest, RejectsExtremelyLowSampleRates) {
    const std::filesystem::path file = WriteTone("slow.wav", 440, 1);
    std::fstream wave(file, std::ios::binary | std::ios::in | std::ios::out);
    // The sample rate of a WAV file is at byte 24, lowest byte first, so 2, 0, 0, 0 means 2
    // samples a second.
    constexpr std::array<char, 4> kTwoASecond{2};
    wave.seekp(24).write(kTwoASecond.data(), kTwoASecond.size());
    wave.close();
    EXPECT_FALSE(Read(file));
}

TEST_F(SoundTest, DamagedFilesPlayTheirValidParts) {
    for (const char* file : {"tone.mp3", "tone.ogg", "tone-opus.ogg", "tone.m4a"}) {
        std::ifstream whole(SourceFolder() / "tests/platform/assets/sounds" / file, std::ios::binary);
        std::string content{std::istreambuf_iterator<char>(whole), {}};
        // The first 3000 bytes stay whole, which leaves the start of the file readable. After them
        // one byte in 97 is overwritten.
        for (std::size_t i = 3000; i < content.size(); i += 97) content[i] = static_cast<char>(i);
        std::ofstream(folder_.Path() / file, std::ios::binary) << content;
        AudioSource* source = AddSource();
        source->SetClip(Read(folder_.Path() / file));
        source->SetLoop(true);
        source->Play();
        Tick(150);
        source->Stop();
    }
    EXPECT_GT(Peak(TakeSamples()), 0.4f);
}

// SDL's disk driver writes to a file what the device plays, and silence while it is paused.
TEST_F(SoundTest, PausingAndResumingTheAppDoesNotClick) {
    const std::filesystem::path file = folder_.Path() / "heard";
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "5", 1);
    ASSERT_TRUE(SoundOutput::OpenDevice());
    const auto passes = [&file](std::uintmax_t samples) {
        const std::uintmax_t end = std::filesystem::file_size(file) + samples * sizeof(float);
        return WaitUntil([&] { return std::filesystem::file_size(file) > end; });
    };
    AudioSource* source = AddSource();
    source->SetClip(Tone(101, 100));
    source->Play();
    for (int i = 0; i < 10; ++i) {
        // The growing distance makes the pauses fall on different points of the wave.
        ASSERT_TRUE(passes(9000 + 500 * i));
        Frames::Pause(true);
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        Frames::Pause(false);
    }
    ASSERT_TRUE(passes(9000));
    Frames::EndRun();
    // The end of the run must be free of clicks too, so the device stays open a little longer to
    // write it.
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    SoundOutput::CloseDevice();

    std::vector<float> heard(std::filesystem::file_size(file) / sizeof(float));
    std::ifstream(file, std::ios::binary)
        .read(reinterpret_cast<char*>(heard.data()),
              static_cast<std::streamsize>(heard.size() * sizeof(float)));
    EXPECT_GT(Peak(heard), 0.4f);
    EXPECT_LT(LargestStep(heard), 1.3f * StepOf(101, 0.5f));
}

TEST_F(SoundTest, AnAudioDevicePlaysInRealTimeHoweverFastTheAppRuns) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    ASSERT_TRUE(SoundOutput::OpenDevice());
    AudioSource* source = AddSource();
    source->SetClip(Tone(440, 0.1f));
    const auto start = std::chrono::steady_clock::now();
    source->Play();
    source->PlayOnce(source->Clip());
    Tick(100);  // a long time for the app, but not for the device
    EXPECT_TRUE(WaitUntil([&] { return !source->IsPlaying(); }));
    // Less than the clip's 100 milliseconds, to allow for a device that takes samples in blocks
    // ahead of time.
    EXPECT_GT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(70));
    SoundOutput::CloseDevice();
}

// Without a device, the samples are mixed in each frame, and TakeSamples returns them. With a device, it
// returns none.
TEST_F(SoundTest, SoundsUseAnAudioDeviceThatBecomesAvailableLater) {
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", "/nowhere/heard", 1);
    SoundOutput::AllowDevice();
    AudioSource* source = AddSource();
    source->SetClip(Tone(440, 20));
    const auto isHeardInFrames = [&] {
        source->Play();
        Tick();
        return !TakeSamples().empty();
    };
    EXPECT_TRUE(isHeardInFrames());
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    EXPECT_TRUE(isHeardInFrames()) << "a device that failed isn't opened again immediately";
    // Six seconds of app time, enough for the next attempt to open a device, which now works with
    // the dummy driver.
    Tick(30 * 6);
    // Removes what was mixed before the device opened; otherwise the next check would find it.
    TakeSamples();
    EXPECT_FALSE(isHeardInFrames());
    SoundOutput::CloseDevice();
    Tick();
    EXPECT_FALSE(TakeSamples().empty());
}

}  // namespace
