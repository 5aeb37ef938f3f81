/*
 * Packs real archives with libzip, unpacks them with UnZip and checks the files, the warnings and
 * the reported progress. The fixture holds the paths of the archive and of the target folder, both
 * inside the test's own folder. Failures are expected to return false with a single warning.
 */
#include "core/storage/zip_file_utility.h"

#include <gmock/gmock.h>
#include <zip.h>

#include "platform/files/files.h"
#include "tests/support/data_run.h"

namespace {

class ZipTest : public DataRun {
protected:
    void Pack(const std::vector<std::pair<std::string, std::string>>& files) {
        zip_t* archive = zip_open(archive_.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        // libzip doesn't copy these buffers and reads them only in zip_close, so the texts must
        // stay unchanged until then.
        for (const auto& [name, text] : files)
            zip_file_add(archive, name.c_str(), zip_source_buffer(archive, text.data(), text.size(), 0), 0);
        ASSERT_EQ(zip_close(archive), 0);
    }
    bool UnZip(bool overwrite = true) {
        const auto note = [this](int done, int total) { progress_.emplace_back(done, total); };
        return Result(ZipFileUtility::UnZip(archive_, folder_, note, overwrite));
    }

    std::filesystem::path archive_ = Folder() / "archive.zip", folder_ = Folder() / "unpacked";
    // Collects the reports of successive UnZip calls in a test; it is not cleared in between.
    std::vector<std::pair<int, int>> progress_;
};

TEST_F(ZipTest, UnpacksAllFiles) {
    Pack({{"a.txt", "new"}, {"pictures/", ""}, {"pictures/b.txt", std::string(200000, 'b')}});
    Files::Write(folder_ / "a.txt", "old");
    // Without overwriting, the existing a.txt is kept but still counts, so the progress ends at 3
    // of 3, including the folder entry.
    EXPECT_TRUE(UnZip(false));
    EXPECT_EQ(Files::Read(folder_ / "a.txt"), "old");
    EXPECT_EQ(Files::Read(folder_ / "pictures/b.txt"), std::string(200000, 'b'));
    ASSERT_FALSE(progress_.empty());
    EXPECT_EQ(progress_.back(), std::pair(3, 3));
    EXPECT_TRUE(std::ranges::is_sorted(progress_));

    EXPECT_TRUE(UnZip(true));
    EXPECT_EQ(Files::Read(folder_ / "a.txt"), "new");
}

TEST_F(ZipTest, ADamagedFileIsNotUnpacked) {
    Pack({{"a.txt", "whole"}, {"b.txt", std::string(50, 'x') + "damaged"}});
    std::string bytes = Files::Read(archive_).value();
    std::filesystem::remove(archive_);
    EXPECT_FALSE(UnZip());
    EXPECT_EQ(TakeWarnings().size(), 1U);

    // The first match is the name in the file's own header, as the archive's directory comes at
    // the end. The name takes 5 bytes, so 8 lands 3 bytes behind it.
    const std::size_t second = bytes.find("b.txt") + 8;  // within the compressed text
    bytes[second] = static_cast<char>(bytes[second] ^ 0x55);
    Files::Write(archive_, bytes);
    EXPECT_FALSE(UnZip());
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(testing::StartsWith("Unzip failed: ")));
    // Files unpacked before the damaged one stay, but the damaged one leaves no partial file.
    EXPECT_EQ(Files::Read(folder_ / "a.txt"), "whole");
    EXPECT_FALSE(std::filesystem::exists(folder_ / "b.txt"));
}

TEST_F(ZipTest, RejectsArchivesWithTooManyFiles) {
    std::vector<std::pair<std::string, std::string>> files;
    for (int i = 0; i < 5000; ++i) files.emplace_back(std::to_string(i), "");
    Pack(files);
    EXPECT_FALSE(UnZip());
    EXPECT_EQ(TakeWarnings().size(), 1U);
    // The archive is refused before anything is written, so not even the folder exists.
    EXPECT_FALSE(std::filesystem::exists(folder_));
}

TEST_F(ZipTest, RejectsPathsOutsideTheFolder) {
    // The bad path comes first, to show that unpacking stops there and the harmless file behind it
    // isn't written either.
    Pack({{"../outside.txt", "x"}, {"after.txt", "x"}});
    EXPECT_FALSE(UnZip());
    EXPECT_EQ(TakeWarnings().size(), 1U);
    EXPECT_FALSE(std::filesystem::exists(Folder() / "outside.txt"));
    EXPECT_FALSE(std::filesystem::exists(folder_ / "after.txt"));
}

}  // namespace
