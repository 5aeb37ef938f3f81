#include "core/sound/tc_sound_manager.h"
#include "core/sound/tc_sound_utility.h"
#include "platform/files/data_folder.h"
#include "platform/files/preferences.h"
#include "tests/support/sound.h"

namespace {

using namespace Tacet::TcSoundUtility;

constexpr float kLow = 300, kMiddle = 600, kHigh = 900;      // Hz; a frame contains whole waves of each tone
constexpr std::size_t kFrame = 2 * Sound::kSampleRate / 30;  // samples per frame, in stereo

class SoundUtilityTest : public SoundRun {
protected:
    SoundUtilityTest() {
        DataFolder::Set(folder_.Path());
        WriteTone("Audio/BGM/low.mp3", kLow, 1);
        WriteTone("Audio/BGM/MyRoom/middle.mp3", kMiddle, 1);
        WriteTone("Audio/BGM/high.mp3", kHigh, 1);
        WriteTone("Audio/SE/bell.mp3", kMiddle, 1);
        WriteTone("secret.mp3", kLow, 1);
    }
    ~SoundUtilityTest() override { DataFolder::Set({}); }

    static bool IsPlaying(const std::string& name = {}) {
        const auto sources = Object::Find("Tacet.Core.TcSoundManager")->All<AudioSource>();
        return std::ranges::any_of(sources, [&](const AudioSource* source) {
            return source->IsPlaying() && (name.empty() || source->Clip()->Name() == name);
        });
    }
    // Starts music, and returns in the frame in which it begins to play.
    void Begin(const std::string& name, BGMOption option = {}) {
        TakeSamples();
        option.isLoop = true;
        Play(name, SoundType::BGM, option);
        ASSERT_TRUE(WaitUntil([&] { return IsPlaying(name); }));
    }
    // Runs more frames, and returns how loud each tone was in each frame since Begin().
    std::map<float, std::vector<float>> Listen(int frames) {
        Tick(frames);
        const std::vector<float> heard = TakeSamples();
        std::map<float, std::vector<float>> loudness;
        for (const float tone : {kLow, kMiddle, kHigh}) {
            for (std::size_t at = 0; at < heard.size(); at += kFrame)
                loudness[tone].push_back(Loudness(std::span(heard).subspan(at, kFrame), tone));
        }
        return loudness;
    }
    static std::ptrdiff_t CountFading(const std::vector<float>& tone) {
        return std::ranges::count_if(tone,
                                     [](float loudness) { return loudness > 0.002f && loudness < 0.498f; });
    }
};

TEST_F(SoundUtilityTest, MusicCrossFades) {
    const BGMOption option{.isCrossFade = true, .fadeTime = 1};
    Begin("low.mp3", option);
    Tick(40);
    float from = kLow;
    for (const auto& [name, to] : {std::pair("high.mp3", kHigh), std::pair("MyRoom/middle.mp3", kMiddle)}) {
        SCOPED_TRACE(name);
        Begin(name, option);
        auto heard = Listen(40);
        EXPECT_NEAR(CountFading(heard[to]), 30, 1);
        for (std::size_t frame = 0; frame < heard[to].size(); ++frame)
            EXPECT_NEAR(heard[from][frame] + heard[to][frame], 0.5f, 0.01f) << frame;
        EXPECT_NEAR(heard[from].back(), 0, 0.001f);
        from = to;
    }
}

TEST_F(SoundUtilityTest, WithoutCrossFadingTheOldMusicFadesOutBeforeTheNewMusicFadesIn) {
    Begin("low.mp3");
    EXPECT_NEAR(Listen(3)[kLow].back(), 0.5f, 0.01f);
    Begin("high.mp3", {.fadeTime = 0.5f});
    auto heard = Listen(20);
    EXPECT_NEAR(CountFading(heard[kLow]), 15, 1);
    EXPECT_NEAR(CountFading(heard[kHigh]), 15, 1);
    for (std::size_t frame = 0; frame < heard[kLow].size(); ++frame)
        EXPECT_LT(std::min(heard[kLow][frame], heard[kHigh][frame]), 0.01f) << frame;
    EXPECT_NEAR(heard[kHigh].back(), 0.5f, 0.01f);
    Stop(SoundType::BGM, 0.5f);
    heard = Listen(20);
    EXPECT_NEAR(CountFading(heard[kHigh]), 15, 1);
    EXPECT_FALSE(IsPlaying());
}

TEST_F(SoundUtilityTest, PlayingTheSameMusicAgainContinuesItUnlessItWasUnloaded) {
    Begin("low.mp3");
    Tick(2);
    for (const bool isAll : {false, true}) {
        UnloadSoundClips(isAll);
        TakeSamples();
        Play("low.mp3", SoundType::BGM, {.isLoop = true, .fadeTime = 0.2f});
        const bool isPlayedAnew =
            WaitUntil([this] { return Loudness(TakeSamples(), kLow) < 0.1f; }, isAll ? 20 : 0.1f);
        EXPECT_EQ(isPlayedAnew, isAll);
    }
}

TEST_F(SoundUtilityTest, PlaysTheMusicRequestedLast) {
    Play("low.mp3", SoundType::BGM, {});
    Begin("high.mp3");
    auto heard = Listen(50);
    EXPECT_NEAR(std::ranges::max(heard[kLow]), 0, 0.01f);
    EXPECT_NEAR(heard[kHigh].back(), 0.5f, 0.01f);
    UnloadSoundClips(true);
    Play("low.mp3", SoundType::BGM, {});
    Stop(SoundType::BGM, 0);
    EXPECT_FALSE(WaitUntil([] { return IsPlaying(); }, 0.1f));

    Begin("low.mp3", {.isCrossFade = true, .fadeTime = 3});
    Begin("high.mp3", {.isCrossFade = true, .fadeTime = 3});
    Tick(30);
    // This fade is shorter, and starts before the previous one has ended.
    Begin("low.mp3", {.isCrossFade = true, .fadeTime = 0.2f});
    heard = Listen(200);
    EXPECT_NEAR(heard[kLow].back(), 0.5f, 0.01f);
    EXPECT_NEAR(heard[kHigh].back(), 0, 0.01f);
}

TEST_F(SoundUtilityTest, VolumeAndMuteApplyAtOnceAndAfterARestart) {
    EXPECT_EQ(GetVolume(SoundType::SE), 1);
    EXPECT_FALSE(GetMute(SoundType::BGM));
    Begin("low.mp3");
    SetVolume(SoundType::BGM, 0.3f);
    EXPECT_NEAR(Listen(3)[kLow].back(), 0.15f, 0.01f);
    SetMute(SoundType::BGM, true);
    EXPECT_NEAR(Listen(3)[kLow].back(), 0, 0.01f);

    Frames::EndRun();
    EXPECT_TRUE(GetMute(SoundType::BGM));
    EXPECT_FALSE(GetMute(SoundType::SE));
    Begin("low.mp3");
    EXPECT_EQ(std::ranges::max(Listen(40)[kLow]), 0);
    SetMute(SoundType::BGM, false);
    EXPECT_NEAR(Listen(3)[kLow].back(), 0.15f, 0.01f);
    EXPECT_EQ(Preferences::GetFloat("SOUND_VOLUME_BGM"), 0.3f);
    EXPECT_EQ(Preferences::GetText("SOUND_MUTE_BGM"), "False");
}

TEST_F(SoundUtilityTest, VolumeChangesAreSmooth) {
    Begin("low.mp3");
    Tick(5);
    TakeSamples();
    SetVolume(SoundType::BGM, 0.1f);
    const std::vector<float> heard = Listen(12).at(kLow);
    for (std::size_t frame = 1; frame < heard.size(); ++frame)
        EXPECT_LT(heard[frame - 1] - heard[frame], 0.06f) << frame;
    EXPECT_NEAR(heard.back(), 0.05f, 0.001f);
}

TEST_F(SoundUtilityTest, AFadeEndsAtTheVolumeThatWasSetDuringTheFade) {
    Begin("low.mp3");
    Begin("high.mp3", {.isCrossFade = true, .fadeTime = 1});
    Tick(10);
    SetVolume(SoundType::BGM, 0.2f);
    const auto heard = Listen(30);
    EXPECT_NEAR(heard.at(kHigh).back(), 0.1f, 0.001f);
    EXPECT_NEAR(heard.at(kLow).back(), 0, 0.001f);
    EXPECT_LT(std::ranges::max(heard.at(kHigh)), 0.2f);
}

TEST_F(SoundUtilityTest, AVolumeChangeDoesNotWaitForAFadeInToEnd) {
    for (const float before : {0.0f, 0.2f}) {
        SCOPED_TRACE(before);
        SetVolume(SoundType::BGM, before);
        Begin("low.mp3");
        Tick(20);
        Begin("high.mp3", {.isCrossFade = true, .fadeTime = 1});
        Tick(10);
        SetVolume(SoundType::BGM, 1);
        const auto heard = Listen(12);
        EXPECT_NEAR(heard.at(kHigh).back(), 0.5f, 0.01f) << "also before the fade would have ended";
        EXPECT_LT(std::ranges::max(heard.at(kLow)), before / 2 + 0.01f)
            << "the ending music doesn't get louder";
    }
}

TEST_F(SoundUtilityTest, SoundEffectsAreMutedOnlyIfTheSavedSettingIsTrue) {
    for (const auto& [stored, mute] : std::map<std::string, bool>{
             {"True", true}, {" tRUE\n", true}, {"False", false}, {"1", false}, {"", false}}) {
        Preferences::Set("SOUND_MUTE_SE", stored);
        EXPECT_EQ(GetMute(SoundType::SE), mute) << stored;
    }
}

TEST_F(SoundUtilityTest, ASoundEffectCanBePlayedAgainBeforeItEnds) {
    Play("bell.mp3", SoundType::SE);
    ASSERT_TRUE(WaitUntil([] { return IsPlaying(); }));
    Tick(2);
    Play("bell.mp3", SoundType::SE);
    EXPECT_GT(Listen(5)[kMiddle].back(), 0.9f);  // two bells, whose waves add up
    Stop(SoundType::SE, 0);
    EXPECT_NEAR(Listen(5)[kMiddle].back(), 0, 0.01f);
    Play("bell.mp3", SoundType::SE);
    EXPECT_NEAR(Listen(5)[kMiddle].back(), 0.5f, 0.01f);
}

TEST_F(SoundUtilityTest, MissingAndInvalidFilesStaySilent) {
    Stop(SoundType::BGM, 0.2f);
    UnloadSoundClips(true);
    EXPECT_FALSE(Object::Find("Tacet.Core.TcSoundManager"));
    std::ofstream(folder_.Path() / "Audio/BGM/broken.mp3") << "<html>404</html>";
    for (const char* name :
         {"missing.mp3", "broken.mp3", "../../secret.mp3", "/etc/hostname", "MyRoom", ""}) {
        Play(name, SoundType::BGM, {});
        EXPECT_FALSE(WaitUntil([] { return IsPlaying(); }, 0.1f)) << name;
    }
    EXPECT_EQ(Peak(TakeSamples()), 0);
    Begin("low.mp3");
}

TEST_F(SoundUtilityTest, CallbacksCanReplaceTheBuiltInSoundPlayer) {
    std::vector<std::string> calls;
    OnPlay->Add([&](const std::string& name, SoundType type) {
        calls.push_back(fmt::format("{} {}", name, EnumName(type)));
    });
    Play("bell.mp3", SoundType::SE);
    EXPECT_EQ(calls, std::vector<std::string>{"bell.mp3 SE"});
    EXPECT_FALSE(Object::Find("Tacet.Core.TcSoundManager"));

    OnSetVolume->Add([](SoundType, float) {});
    SetVolume(SoundType::BGM, 0.3f);
    EXPECT_FALSE(Preferences::Has("SOUND_VOLUME_BGM"));
    OnGetVolume->Add([](SoundType) { return 0.1f; });
    const int last = OnGetVolume->Add([](SoundType) { return 0.2f; });
    EXPECT_EQ(GetVolume(SoundType::BGM), 0.2f);
    OnGetVolume->Remove(last);
    EXPECT_EQ(GetVolume(SoundType::BGM), 0.1f);
}

}  // namespace
