/*
 * Plays films from the sample server and checks what happens to their files in the movie cache.
 * The key given to PlayMovie names the folder and the end of the URL names the file, so tests can
 * put files there first and look at them afterwards. Playback has its own scene, so the tests wait
 * for a scene, a film or a message before they check the result.
 */
#include "core/storage/file_utility.h"
#include "interfaces/catalogue.h"
#include "platform/files/files.h"
#include "platform/files/preferences.h"
#include "platform/movie/film_screen.h"
#include "shell/calls/downloads.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/sound.h"
#include "tests/support/story_run.h"

namespace {

class MovieTest : public StoryRun {
protected:
    std::string Url(std::string_view file) const { return fmt::format("{}/{}", server_->Address(), file); }
    static std::filesystem::path Folder(std::string_view key) {
        return FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::movie) / key;
    }
    static constexpr char kFilm[] = "contents/monday/title/film.mp4";
};

TEST_F(MovieTest, StartingAFilmDeletesTheFoldersOfOtherFilms) {
    Files::Write(Folder("2") / "old.mp4", "old");
    Files::Write(Folder("1") / "other.mp4", "other");
    Titles::PlayMovie(Url(kFilm), "1", SceneName::HomeScene);
    ASSERT_TRUE(Arrives(SceneName::MovieScene));
    EXPECT_TRUE(FileUtility::IsFile(Folder("1") / "film.mp4"));
    // Deletion goes by folder, so another file under the same key stays.
    EXPECT_TRUE(FileUtility::IsFile(Folder("1") / "other.mp4"));
    EXPECT_FALSE(std::filesystem::exists(Folder("2")));
    ASSERT_TRUE(WaitUntil([] { return FilmScreen::IsOpen(); }));
}

class MovieSounds : public MovieTest, public SoundRun {};

TEST_F(MovieSounds, FollowTheMusicVolumeSetForStories) {
    Preferences::Set("bgm_volume", 0.05f);
    Titles::PlayMovie(Url(kFilm), "1", SceneName::HomeScene);
    // Silence would also pass the limit below, so some sound must be heard first.
    ASSERT_TRUE(WaitUntil([this] { return Peak(TakeSamples()) > 0; }));
    Wait(3);
    EXPECT_LT(Peak(TakeSamples()), 0.05f);
}

TEST_F(MovieTest, AnUnreadableFilmIsDownloadedAgain) {
    Files::Write(Folder("1") / "film.mp4", "no film");
    Titles::PlayMovie(Url(kFilm), "1", SceneName::HomeScene);
    EXPECT_TRUE(WaitUntil([] { return FilmScreen::IsOpen(); }));
    // The text written above has 7 bytes, so a file of this size must be a new download.
    EXPECT_GT(std::filesystem::file_size(Folder("1") / "film.mp4"), 1000u);
}

TEST_F(MovieTest, APartlyDamagedFilmIsDeletedAfterItPlayed) {
    const std::filesystem::path file = Folder("1") / "film.mp4";
    std::string film = *Result(CommonWebRequest::Load(Url(kFilm)));
    // Overwrites every 61st byte between one eighth and one half of the film. With 8000 bytes
    // these are 1000, 1061 and so on below 4000. The start stays whole, so that the film can still
    // open.
    for (std::size_t i = film.size() / 8; i < film.size() / 2; i += 61) film[i] = static_cast<char>(i);
    Files::Write(file, film);
    Titles::PlayMovie(Url(kFilm), "1", SceneName::HomeScene);
    ASSERT_TRUE(WaitUntil([] { return FilmScreen::IsOpen(); }));
    EXPECT_TRUE(FileUtility::IsFile(file));
    EXPECT_TRUE(WaitUntil([&] { return !FileUtility::IsFile(file); }));
}

TEST_F(MovieTest, AnUnplayableFilmShowsAnErrorAndIsDeleted) {
    Titles::PlayMovie(Url("contents/monday/title/film.png"), "1", SceneName::TopScene);
    ASSERT_TRUE(Arrives(SceneName::MovieScene));
    ASSERT_TRUE(Sees("動画再生に失敗しました"));
    EXPECT_FALSE(FileUtility::IsFile(Folder("1") / "film.png"));
    TapText("はい");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    TakeWarnings();
}

TEST_F(MovieTest, RejectsPathsOutsideTheFilmsFolder) {
    // The first pair has the dots in the URL, the second has them in the key.
    for (const auto& [url, folder] : {std::pair("/contents/..", "1"), {"/contents/a.mp4", "../../1"}}) {
        SCOPED_TRACE(url);
        Titles::PlayMovie(server_->Address() + url, folder, SceneName::HomeScene);
        EXPECT_TRUE(Sees("動画再生に失敗しました"));
        TapText("はい");
        Wait(1);
        // A popup left open would let the next round find the old message.
        EXPECT_EQ(*PopupPanel::popupCount, 0);
    }
}

}  // namespace
