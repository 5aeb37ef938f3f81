/*
 * Tests how the archives of a story's games are downloaded, unpacked, repaired and deleted below
 * the SeekStory folder, and how the server's reply is read. The fixture stores the title and the
 * story in the session and passes in a made-up reply that names the required archives. A typical
 * test then prepares files on the device, runs the download task with Fetch and asks
 * NeedsDownloadAndUnzip whether anything is left to do.
 */
#include <gmock/gmock.h>

#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "seekstory/data/seek_story_scene_handler_data.h"
#include "shell/texts/message.h"
#include "state/master/config.h"
#include "tests/support/story_run.h"

namespace {

using namespace SeekStorySceneHandler;
using testing::ElementsAre;
using testing::SizeIs;

class ArchivesTest : public StoryRun {
protected:
    ArchivesTest() {
        SessionData::Set(SessionDataKey::TITLE_ID, kTitle);
        SessionData::Set(SessionDataKey::GSTORY_ID, kHat);
        Name({"hat"});
    }

    // Replaces the required archives by passing in a new reply with one game per name. The games
    // differ only in the name of their archive.
    static void Name(const std::vector<std::string>& archives) {
        Json::Array games;
        for (const std::string& name : archives)
            games.push_back({{"script_id", "301031"}, {"resource_archive_name", name}});
        InitWithGetScriptApiResponse({{"seek_play_data_list", games}}, kHat);
    }
    // Runs the task to its end and returns its result. The progress values of several calls add up
    // in progress_, so their order means something only after a single fetch.
    bool Fetch() {
        return Result(
            DownloadAndUnzipArchivesTask([this](float progress) { progress_.push_back(progress); }));
    }

    // Members are initialised in the order of their declaration, so root_ must stay before story_,
    // and story_ before zip_.
    std::filesystem::path root_ = Folder() / "SeekStory", story_ = root_ / "103";
    std::filesystem::path zip_ = story_ / "hat.zip";
    std::vector<float> progress_;
};

TEST_F(ArchivesTest, AnArchiveIsDownloadedOnlyOnce) {
    EXPECT_TRUE(NeedsDownloadAndUnzip());
    EXPECT_TRUE(Fetch());
    EXPECT_FALSE(NeedsDownloadAndUnzip());
    EXPECT_FALSE(FileUtility::IsFile(zip_));
    EXPECT_TRUE(FileUtility::IsFile(story_ / "hat/hat.sns"));
    EXPECT_TRUE(std::ranges::is_sorted(progress_));
    EXPECT_NEAR(progress_.back(), 1, 0.01);
}

TEST_F(ArchivesTest, APartlyUnpackedArchiveIsUnpackedAgain) {
    ASSERT_TRUE(Result(
        LoaderOf("hat")->DownloadZipFile(server_->Address() + "/contents/monday/gstory/103/seek/hat.zip")));
    // A file in the folder next to a zip file that still exists stands for interrupted unpacking.
    // It has 4 bytes, so a larger file at the end proves that it was overwritten.
    Files::Write(story_ / "hat/hat.evidence", "half");
    server_.reset();  // not needed, because the zip file is on the device
    EXPECT_TRUE(NeedsDownloadAndUnzip());
    EXPECT_TRUE(Fetch());
    EXPECT_FALSE(NeedsDownloadAndUnzip());
    EXPECT_GT(std::filesystem::file_size(story_ / "hat/hat.evidence"), 4U);
}

TEST_F(ArchivesTest, ADamagedArchiveIsDownloadedAgain) {
    // Begins with the letters of a zip file but can't be unpacked. The task must log one warning,
    // download the archive and still succeed.
    Files::Write(zip_, "PK broken");
    Files::Write(story_ / "hat/hat.evidence", "old");
    EXPECT_TRUE(Fetch());
    EXPECT_EQ(TakeWarnings().size(), 1U);
    EXPECT_FALSE(NeedsDownloadAndUnzip());
    EXPECT_TRUE(FileUtility::IsFile(story_ / "hat/hat.sns"));
}

TEST_F(ArchivesTest, AnArchiveWithADamagedUnpackedFileIsDownloadedAgain) {
    ASSERT_TRUE(Fetch());
    // Must delete nothing while the files are whole. The same call after the picture is cut in
    // half must make the archive necessary again.
    Finish(DeleteDamagedArchives());
    EXPECT_FALSE(NeedsDownloadAndUnzip());
    std::filesystem::path picture;
    for (const auto& entry : std::filesystem::directory_iterator(story_ / "hat"))
        if (entry.path().extension() == ".png") picture = entry.path();
    const std::string whole = *Files::Read(picture);
    ASSERT_FALSE(Files::Write(picture, whole.substr(0, whole.size() / 2)));
    Finish(DeleteDamagedArchives());
    EXPECT_TRUE(NeedsDownloadAndUnzip());
    EXPECT_TRUE(Fetch());
    EXPECT_TRUE(Files::Read(picture) == whole);
}

TEST_F(ArchivesTest, AFileInThePlaceOfAFolderIsReplaced) {
    for (const auto& place : {root_, story_, story_ / "hat"}) {
        // Without this, the folders from the previous pass would be in the way of the file.
        std::filesystem::remove_all(root_);
        ASSERT_FALSE(Files::Write(place, "no folder"));
        EXPECT_TRUE(Fetch()) << place;
        EXPECT_FALSE(NeedsDownloadAndUnzip()) << place;
    }
}

TEST_F(ArchivesTest, TheReaderCanGiveUpOnAMissingArchive) {
    // The missing archive comes first, so giving up on it must also keep hat from being unpacked.
    Name({"lost", "hat"});
    const auto result = Begin(DownloadAndUnzipArchivesTask([](float) {}));
    TapText(Message::ApiErrorButtonGiveup);
    ASSERT_TRUE(WaitUntil([&] { return result->has_value(); }));
    EXPECT_FALSE(**result);
    EXPECT_FALSE(std::filesystem::exists(story_ / "hat"));
}

TEST_F(ArchivesTest, OldArchivesAreDeletedUnlessTheChapterNeedsThem) {
    const auto age = [](const std::filesystem::path& folder) {
        const auto days = std::chrono::days(MasterDao::MCacheStoryResourceKeepDays() + 1);
        std::filesystem::last_write_time(folder, std::filesystem::file_time_type::clock::now() - days);
    };
    for (const char* folder : {"7/old", "8/old", "8/new", "103/own"}) {
        Files::Write(root_ / folder / "a.evidence", "x");
        // Must follow the write, because a new file updates the modification time of its folder.
        if (!std::string_view(folder).ends_with("new")) age(root_ / folder);
    }
    Files::Write(root_ / "stray", "x");
    Name({"own", "hat"});
    EXPECT_TRUE(Fetch());
    // Story 7 loses its only archive, so its folder must go too. 103/own is just as old but is
    // named by the reply.
    EXPECT_FALSE(std::filesystem::exists(root_ / "7"));
    EXPECT_FALSE(std::filesystem::exists(root_ / "8/old"));
    EXPECT_FALSE(std::filesystem::exists(root_ / "stray"));
    EXPECT_TRUE(std::filesystem::exists(root_ / "8/new"));
    EXPECT_TRUE(std::filesystem::exists(root_ / "103/own"));
}

TEST_F(ArchivesTest, RejectsPathsOutsideTheFolder) {
    Name({"..", "../7", "/etc", "a/b", ""});
    EXPECT_FALSE(NeedsDownloadAndUnzip());
    Name({"hat"});
    EXPECT_TRUE(LoaderOf("hat")->GetPathOfFile("../../secret").empty());
}

TEST_F(ArchivesTest, TheServerDecidesWhetherAGamePlaysBeforeOrAfterItsScript) {
    // 9007199254740993 is 2^53 + 1, which a double would round to 9007199254740992. The checks
    // below tell the two apart, so script IDs must be read without rounding.
    InitWithGetScriptApiResponse(
        {{"seek_play_data_list",
          {{{"script_id", 9007199254740993}, {"play_timing", 1}, {"resource_archive_name", "a"}},
           {{"script_id", "12"}, {"play_timing", 2}, {"resource_archive_name", "a"}, {"bgm_file_name", 3}},
           7}},
         {"seek_evidence_data", {{"resource_archive_name", "b"}}}},
        kHat);
    EXPECT_TRUE(NeedsPlaySeek("9007199254740993", SeekPlayTiming::After));
    EXPECT_FALSE(NeedsPlaySeek("9007199254740993", SeekPlayTiming::Before));
    EXPECT_FALSE(NeedsPlaySeek("9007199254740992", SeekPlayTiming::After));
    EXPECT_TRUE(NeedsPlaySeek("12", SeekPlayTiming::Before));
    EXPECT_FALSE(NeedsPlaySeek("", SeekPlayTiming::Before));
    EXPECT_FALSE(NeedsPlaySeek("twelve", SeekPlayTiming::Before));
    // The archive of the evidence comes first, and "a" is listed once although two games use it.
    EXPECT_THAT(Data().GetRequiredArchiveNames(), ElementsAre("b", "a"));
    EXPECT_THAT(TakeWarnings(), SizeIs(1));

    // A list of the wrong type and a null must leave nothing of the previous reply behind.
    InitWithGetScriptApiResponse({{"seek_play_data_list", "none"}, {"seek_evidence_data", nullptr}}, kHat);
    EXPECT_FALSE(NeedsPlaySeek("12", SeekPlayTiming::Before));
    EXPECT_FALSE(Data().evidenceData);
    EXPECT_FALSE(NeedsDownloadAndUnzip());
}

}  // namespace
