#include "story/engine/audio/audio_player.h"

#include "story/engine/audio/audio_effect_player.h"
#include "story/engine/site/config.h"
#include "story/engine/site/play_setting.h"
#include "tests/story/engine/stage/units.h"
#include "tests/support/sound.h"

namespace ScriptEngine {
namespace {

constexpr float LOW = 300, HIGH = 700;  // frequencies of the two tones, in hertz
constexpr float FULL = 0.5f;            // volume of the tones

class AudioPlayerTest : public SoundRun {
protected:
    AudioPlayerTest() {
        WriteTone("low.wav", LOW, 20);
        WriteTone("high.wav", HIGH, 20);
        config_->EnableBgm = Config::Tribool::TRUE;
        config_->TempAudioDir = folder_.Path();
        channel_->SetConfig(config_);
        channel_->SetMasterVolume(1);
    }

    static std::shared_ptr<ArticleSound> MakeSound(const std::string& name, SoundEffectType effect) {
        const auto act = Make<ActSound>();
        act->Effect = effect;
        const auto sound = Make<ArticleSound>({act});
        sound->Name = name;
        return sound;
    }
    void Play(const std::string& name, SoundEffectType effect = SoundEffectType::NONE) {
        Play(MakeSound(name, effect));
    }
    void Play(const std::shared_ptr<ArticleSound>& sound) {
        channel_->Play(sound);
        const auto hasLoaded = [this] {
            for (const auto* source : channel_->Host().All<AudioSource>()) {
                const auto& clip = source->Clip();
                if (clip && clip->State() == AudioClip::LoadState::Loading) return false;
            }
            return true;
        };
        EXPECT_TRUE(WaitUntil(hasLoaded));
    }
    // Checks how loud the two tones are from the next frames on.
    void Expect(float low, float high, float error = 0.03f) {
        Tick(2);
        TakeSamples();
        Tick(3);
        const std::vector<float> heard = TakeSamples();
        EXPECT_NEAR(Loudness(heard, LOW), low, error);
        EXPECT_NEAR(Loudness(heard, HIGH), high, error);
    }

    std::shared_ptr<Config> config_ = std::make_shared<Config>();
    AudioPlayer* channel_ = Object::Create("bgm")->Add<AudioPlayer>();
};

TEST_F(AudioPlayerTest, ANewSoundReplacesThePreviousSound) {
    Play("low.wav");
    Expect(FULL, 0);
    Play("high.wav");
    Wait(0.2f);
    Expect(0, FULL);
    channel_->SetMasterVolume(0.5f);
    Expect(0, FULL / 2);
    channel_->Play(nullptr);
    Wait(0.2f);
    Expect(0, 0);
    Play("missing.wav");
    Expect(0, 0);
    config_->EnableBgm = Config::Tribool::FALSE;
    Play("low.wav");
    Expect(0, 0);
}

// The app has its own rain sound.
TEST_F(AudioPlayerTest, PrefersTheStorysSoundToTheAppsSoundOfTheSameName) {
    WriteTone("rain.mp3", LOW, 20);
    Play("rain.mp3");
    Expect(FULL, 0);
}

TEST_F(AudioPlayerTest, FadesBetweenSounds) {
    Play("low.wav", SoundEffectType::FADE_IN);  // the first sound starts at full volume in spite of FADE_IN
    Expect(FULL, 0);
    Play("high.wav", SoundEffectType::FADE_CROSS);
    Wait(0.9f);
    Expect(FULL / 2, FULL, 0.06f);
    Wait(1.2f);
    Expect(0, FULL);
    Play("low.wav", SoundEffectType::FADE_CROSS);  // a sound that has faded out can fade in again
    Wait(0.9f);
    Expect(FULL / 2, FULL / 2, 0.06f);
    Wait(1.2f);
    Expect(FULL, 0);
    Play("high.wav", SoundEffectType::FADE_IN);
    Wait(2.1f);
    Expect(0, FULL);
    channel_->SetMasterVolume(0.8f);  // must not affect sounds that have faded out
    Expect(0, FULL * 0.8f);
    Play("high.wav", SoundEffectType::FADE_OUT);
    Wait(2.2f);
    Expect(0, 0);
}

TEST_F(AudioPlayerTest, ASoundContinuesIfTheNextStepUsesItToo) {
    const auto sound = MakeSound("low.wav", SoundEffectType::FADE_OUT);
    Play(sound);
    Wait(3);
    Play(sound);  // the same sound again neither restarts nor fades
    Expect(0, 0);
    channel_->Play(nullptr);
    Play(sound);  // after null, the sound restarts and fades
    Wait(0.5f);
    Expect(FULL * 0.7f, 0, 0.1f);
}

// The channel plays other sounds once, but this sound's file says that it repeats.
TEST_F(AudioPlayerTest, LoopsTheRainSound) {
    Play("rain_loop.ogg");
    Tick(30 * 25);
    TakeSamples();
    for (int second = 25; second < 80; ++second) {
        Tick(30);
        EXPECT_GT(Peak(TakeSamples()), 0.2f) << second;
    }
    channel_->Play(nullptr);
    Tick(10);
    TakeSamples();
    Tick(10);
    EXPECT_EQ(Peak(TakeSamples()), 0);
}

TEST_F(AudioPlayerTest, ChoosingAnAnswerPlaysASound) {
    auto* effects = Object::Create("effect")->Add<AudioEffectPlayer>();
    effects->PlayOnSelect();
    Wait(0.3f);
    EXPECT_EQ(Peak(TakeSamples()), 0);  // sounds aren't enabled yet
    effects->SetConfig(config_);
    effects->PlayOnSelect();
    Wait(0.3f);
    EXPECT_GT(Peak(TakeSamples()), 0.02f);
    Wait(2);
    TakeSamples();
    PlaySetting setting;
    setting.SeVolume = 0;
    effects->SetPlaySetting(setting);
    effects->PlayOnSelect();
    Wait(0.3f);
    EXPECT_LT(Peak(TakeSamples()), 0.001f);
}

}  // namespace
}  // namespace ScriptEngine
