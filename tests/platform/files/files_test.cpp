/*
 * Checks how names are kept inside a folder, how files are replaced as a whole, and how a folder
 * is prepared for use. Files::Write and Files::PrepareFolder return an error code, so EXPECT_FALSE
 * on them expects success. Several tests work in a temporary folder and count its entries at the
 * end, which shows whether a call has left anything behind.
 */
#include "platform/files/files.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "platform/files/assets.h"
#include "tests/support/files.h"

namespace {

using namespace std::string_view_literals;

TEST(ResolveInside, RejectsPathsOutsideTheFolder) {
    // An empty place means that the name is rejected. "./../data2/a" leads to /data2/a, which a
    // mere comparison with the start "/data" would let through. The last name needs its sv suffix:
    // a plain literal would end at the \0 and just repeat "..".
    const std::map<std::string_view, std::string_view> places{
        {"a.png", "/data/a.png"},
        {"pictures/夏/a b.png", "/data/pictures/夏/a b.png"},
        {"a/../b.png", "/data/b.png"},
        {"..a", "/data/..a"},
        {"%2e%2e/a", "/data/%2e%2e/a"},
        {"", ""},
        {".", ""},
        {"..", ""},
        {"a/..", ""},
        {"a/", "/data/a"},
        {"a/.", "/data/a"},
        {"./", ""},
        {"a/../", ""},
        {"../a", ""},
        {"a/../../b", ""},
        {"./../data2/a", ""},
        {"/etc/passwd", ""},
        {"//etc/passwd", ""},
        {"..\0/a"sv, ""},
    };
    for (const auto& [name, place] : places)
        EXPECT_EQ(Files::ResolveInside("/data", name).value_or(""), place) << '"' << name << '"';
    EXPECT_FALSE(Files::ResolveInside("", "etc/passwd"));
}

TEST(FilesWrite, WritesTheWholeFileOrKeepsTheOldFile) {
    const TemporaryFolder folder;
    const auto file = folder.Path() / "new" / "file";
    const std::string bytes(100'000, '\0');
    // The folder "new" doesn't exist yet, so this write must create it.
    EXPECT_FALSE(Files::Write(file, "old"));
    EXPECT_FALSE(Files::Write(file, bytes));
    EXPECT_EQ(Files::Read(file), bytes);

    EXPECT_TRUE(Files::Write(folder.Path() / "new", "a folder is there"));
    EXPECT_TRUE(Files::Write(file / "below a file", ""));
    const std::string_view tooMuch(bytes.data(), std::size_t{1} << 60);  // rejected before any byte is read
    EXPECT_EQ(Files::Write(file, tooMuch), std::errc::no_space_on_device);
    EXPECT_EQ(Files::Read(file), bytes);
    EXPECT_FALSE(Files::Read(folder.Path() / "new"));
    const auto entries = std::filesystem::recursive_directory_iterator(folder.Path());
    EXPECT_EQ(std::distance(begin(entries), end(entries)), 2);  // no temporary file is left
}

TEST(FilesWrite, AcceptsARelativePath) {
    const TemporaryFolder folder;
    const auto before = std::filesystem::current_path();
    std::filesystem::current_path(folder.Path());
    EXPECT_FALSE(Files::Write("file", "text"));
    // The current folder belongs to the whole process, so it is put back before the file is looked
    // up by its full path.
    std::filesystem::current_path(before);
    EXPECT_EQ(Files::Read(folder.Path() / "file"), "text");
}

TEST(FilesWrite, MakesOnlyPrivateFilesUnreadableToOthers) {
    using std::filesystem::perms;
    const TemporaryFolder folder;
    const auto others = [&](Files::ReadAccess readers) {
        // The second call replaces a file that was written for its owner alone, so the rights must
        // come from the call, not from the old file.
        EXPECT_FALSE(Files::Write(folder.Path() / "file", "text", readers));
        return std::filesystem::status(folder.Path() / "file").permissions() & perms::others_all;
    };
    EXPECT_EQ(others(Files::ReadAccess::Owner), perms::none);
    EXPECT_EQ(others(Files::ReadAccess::Everybody), perms::others_read);
}

TEST(FilesWrite, DeletesTemporaryFilesLeftByACrash) {
    const TemporaryFolder folder;
    const auto file = folder.Path() / "file";
    for (int crash = 0; crash < 5; ++crash) {
        const pid_t child = fork();
        if (child == 0) {
            for (const std::string bytes(1'000'000, 'x');;) Files::Write(file, bytes).clear();
        }
        usleep(30'000);
        kill(child, SIGKILL);
        // Once the child is gone it can't add files, so the count below shows what the new write
        // has cleaned up.
        waitpid(child, nullptr, 0);
        EXPECT_FALSE(Files::Write(file, "new"));
        const auto entries = std::filesystem::directory_iterator(folder.Path());
        EXPECT_EQ(std::distance(begin(entries), end(entries)), 1);
    }
}

TEST(PrepareFolder, KeepsExistingFilesAndCreatesMissingFolders) {
    const TemporaryFolder folder;
    const auto own = folder.Path() / "trial";
    EXPECT_FALSE(Files::Write(own, "mine"));
    EXPECT_FALSE(Files::PrepareFolder(folder.Path()));
    EXPECT_EQ(Files::Read(own), "mine");
    const auto entries = std::filesystem::directory_iterator(folder.Path());
    EXPECT_EQ(std::distance(begin(entries), end(entries)), 1);
    EXPECT_FALSE(Files::PrepareFolder(folder.Path() / "new/folder"));
    // "trial" is a file, so no folder can be created below it.
    EXPECT_EQ(Files::PrepareFolder(own / "below a file"), std::errc::not_a_directory);
}

TEST(Assets, AreNotFoundIfTheirNameIsTooLong) {
    EXPECT_FALSE(Assets::Find("sounds/" + std::string(1000, 'x')));
}

}  // namespace
