/*
 * Plays real film files on the stage and checks that the story waits for them, that their sound
 * follows the music volume and that a film which cannot be played doesn't block the story. Films
 * are looked up in the configuration's TempAudioDir, which the tests can redirect. Play counts the
 * calls of the end callback in ended_, and the tests wait for that count or for IsSeen.
 */
#include "platform/files/files.h"
#include "platform/movie/film_screen.h"
#include "story/engine/site/play_setting.h"
#include "tests/story/engine/stage/stage_run.h"
#include "tests/support/data_run.h"
#include "tests/support/sound.h"

namespace ScriptEngine {
namespace {

class StageFilmTest : public StageRun {
protected:
    StageFilmTest() {
        config_->TempAudioDir = SAMPLE_CONTENT "/dlc/common/1.0.0/1";
        GetStage().SetConfig(config_);
        Wait(2);  // until the loading picture has faded in
    }
    void Play(const char* name) {
        const auto movie = Make<ArticleMovie>();
        movie->Name = name;
        GetStage().PlayMovie(movie, [this] {
            EXPECT_FALSE(GetStage().IsRunningEffect());  // otherwise the story couldn't continue
            ++ended_;
        });
    }
    // Requires some progress in the film, because a Film object may exist before anything has been
    // played.
    static bool IsSeen() {
        const auto* film = Object::FindFirst<Film>();
        return film && film->Position() > 0.5;
    }

    int ended_ = 0;
};

TEST_F(StageFilmTest, PausesTheStoryUntilTheReaderTapsTheScreen) {
    Play("river-night.mp4");
    ASSERT_TRUE(WaitUntil(IsSeen));
    EXPECT_TRUE(GetStage().IsRunningEffect());
    EXPECT_EQ(ended_, 0);
    Tap({400, 225});
    Tick(5);
    EXPECT_EQ(ended_, 1);
    // A second call of the callback would let the story skip a step, so the count is checked again
    // later.
    Wait(1);
    EXPECT_EQ(ended_, 1);
}

class StageFilmSounds : public StageFilmTest, public SoundRun {};

TEST_F(StageFilmSounds, FollowTheMusicVolume) {
    // The float keys are found again because the same values 1.0f and 0.1f are used for storing
    // and reading.
    std::map<float, float> loudest;
    for (const float volume : {1.0f, 0.1f}) {
        PlaySetting setting;
        setting.BgmVolume = volume;
        GetStage().SetConfig(config_);  // without a story, the engine sets its own configuration after 3 s
        GetStage().SetVolumes(setting);
        Play("river-night.mp4");
        // Discards the samples collected so far, so that the peak below belongs to this film.
        TakeSamples();
        ASSERT_TRUE(WaitUntil(IsSeen));
        Wait(3);
        loudest[volume] = Peak(TakeSamples());
        // Ends this film before the next volume is set.
        Tap({400, 225});
        Tick(5);
    }
    EXPECT_GT(loudest[1], 0.1f);
    EXPECT_NEAR(loudest[0.1f] / loudest[1], 0.1f, 0.02f);
}

class CachedFilm : public StageFilmTest, public DataRun {};

TEST_F(CachedFilm, IsDeletedWhenItCannotBePlayed) {
    const std::filesystem::path file = Folder() / "damaged.mp4";
    // Write must report no error; otherwise the missing file at the end would prove nothing.
    ASSERT_FALSE(Files::Write(file, "damaged"));
    config_->TempAudioDir = Folder();
    GetStage().SetConfig(config_);
    Play("damaged.mp4");
    ASSERT_TRUE(WaitUntil([this] { return ended_ == 1; }));
    EXPECT_FALSE(std::filesystem::exists(file));
}

TEST_F(StageFilmTest, TheStoryContinuesAfterTheFilmOrIfItsFileIsMissing) {
    Play("river-night.mp4");
    // The film plays to its end here without a tap, so the wait gets a longer limit.
    ASSERT_TRUE(WaitUntil([this] { return ended_ == 1; }, 60));
    // The last path leads back to the folder named 1 and thus to an existing file; whatever the
    // stage makes of a name, the callback has to come.
    for (const char* name : {"missing.mp4", "river-night.MP4", "../1/river-night.mp4"}) {
        const int before = ended_;
        Play(name);
        ASSERT_TRUE(WaitUntil([&] { return ended_ > before; })) << name;
    }
}

}  // namespace
}  // namespace ScriptEngine
