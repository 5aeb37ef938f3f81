// The music of a story, while the reader taps as fast as possible.

#include "platform/files/preferences.h"
#include "tests/support/sound.h"
#include "tests/support/story_reader.h"

namespace {

constexpr std::size_t kWindow = 2 * Sound::kSampleRate / 30;  // samples per frame of the app
constexpr int kFirst = 201021;                // a chapter with the music "evening", then "warm"
constexpr float kEvening = 300, kWarm = 900;  // Hz; each frame has whole waves of both tones, so their
                                              // loudness can be measured separately
constexpr float kFull = 0.25f;                // loudness of a tone at the reader's volume for music

class StoryMusic : public StoryReader, public SoundRun {
protected:
    StoryMusic() { Preferences::Set("se_volume", 0.0f); }

    void Begin() {
        Enter({.gstoryId = kLetters, .scenarioId = kFirst});
        // Tones replace the title's music, because any gap or jump in them can be measured.
        const auto sounds = DataFolder::Path() / "dlc" / std::to_string(kTitle);
        for (const auto& [name, hertz] : {std::pair("evening.ogg", kEvening), {"warm.ogg", kWarm}}) {
            ASSERT_TRUE(WaitUntil([&] { return std::filesystem::exists(sounds / name); }));
            std::filesystem::copy_file(WriteTone(name, hertz, 3), sounds / name,
                                       std::filesystem::copy_options::overwrite_existing);
        }
        ASSERT_TRUE(Arrives(SceneName::PlayScene));
        ASSERT_TRUE(WaitUntil([this] { return Loudness(TakeSamples(), kEvening) > 0.9f * kFull; }));
    }
    // The tone's loudness in each frame.
    static std::vector<float> Course(std::span<const float> heard, float tone) {
        std::vector<float> course;
        for (; heard.size() >= kWindow; heard = heard.subspan(kWindow))
            course.push_back(Loudness(heard.first(kWindow), tone));
        return course;
    }
    static void ExpectToGlide(std::span<const float> heard) {
        for (const float tone : {kEvening, kWarm}) {
            const std::vector<float> course = Course(heard, tone);
            for (std::size_t i = 2; i < course.size(); ++i) {
                const bool begins = course[i] > course[i - 1] && course[i - 2] < 0.01f * kFull;
                if (!begins)  // new music reaches its full volume within two frames
                    ASSERT_NEAR(course[i], course[i - 1], kFull / 30) << tone << " Hz, in frame " << i;
            }
        }
        // A larger jump between two samples than both tones together can cause would be heard as a click.
        EXPECT_LT(LargestStep(heard), kFull * 6.3f * (kEvening + kWarm) / Sound::kSampleRate);
    }
};

TEST_F(StoryMusic, FadesWhenItChangesOrEnds) {
    Begin();
    StoryReader::Read(0, [] { return Scenes::Active() != "PlayScene"; });
    Wait(2);
    const std::vector<float> heard = TakeSamples();
    EXPECT_GT(std::ranges::max(Course(heard, kWarm)), 0.1f * kFull);
    EXPECT_LT(Course(heard, kWarm).back(), 0.01f);
    ExpectToGlide(heard);
}

TEST_F(StoryMusic, FadesOutWhenTheReaderLeaves) {
    Begin();
    ScriptEngine::StoryHandler::Singleton()->OnReceiveFinishSetting({});
    ASSERT_TRUE(WaitUntil([] { return Scenes::Active() != "PlayScene"; }));
    Wait(2);
    const std::vector<float> heard = TakeSamples();
    EXPECT_LT(Course(heard, kEvening).back(), 0.01f);
    ExpectToGlide(heard);
}

}  // namespace
