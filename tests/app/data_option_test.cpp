// The folder that --data names.

#include <gmock/gmock.h>

#include "app/reader_files.h"
#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "platform/files/preferences.h"
#include "tests/support/data_run.h"

namespace {

class DataOptionTest : public DataRun {};

// The app uses the same names, and would replace or delete the files.
TEST_F(DataOptionTest, LeavesAFolderWithOtherFilesAsItIs) {
    constexpr int kRefused = 2;
    const std::filesystem::path folder = Folder() / "documents", log = Folder() / "log";
    // Write returns an error if it fails, so false means that the file has been written.
    for (const char* name : {"links", "preferences", "server/users"})
        ASSERT_FALSE(Files::Write(folder / name, "my own"));
    const auto files = FileUtility::AllFiles(folder);
    // Runs the real program as a process of its own. Its output goes to a file outside the folder,
    // so the log can't change the list of files that is compared below.
    const std::string command =
        fmt::format("\"{}\" --data {} >{} 2>&1", PIROU_PROGRAM, folder.string(), log.string());
    EXPECT_EQ(WEXITSTATUS(std::system(command.c_str())), kRefused);
    EXPECT_THAT(Files::Read(log).value_or(""), testing::HasSubstr(folder.string() + " contains other files"));
    EXPECT_EQ(FileUtility::AllFiles(folder), files);
    for (const auto& file : files) EXPECT_EQ(Files::Read(file), "my own");
}

TEST_F(DataOptionTest, AcceptsAFolderThatTheAppHasUsed) {
    const std::filesystem::path folder = Folder() / "phone";
    EXPECT_FALSE(ReaderFiles::Claim(folder)) << "a new folder";
    // The first call has claimed the folder, so a half-written file from the server is no reason
    // to refuse it now.
    ASSERT_FALSE(Files::Write(folder / "server/offset.1.part", ""));
    EXPECT_FALSE(ReaderFiles::Claim(folder)) << "the app was killed at its first start";

    // Earlier versions left no mark.
    const std::filesystem::path withServer = Folder() / "with server", withoutServer = Folder() / "without";
    ASSERT_FALSE(Files::Write(withServer / "server/port", "41234"));
    EXPECT_FALSE(ReaderFiles::Claim(withServer));
    // Here the app's own code writes the preferences. In the test above, a folder with a file of
    // that name but other contents is refused.
    DataFolder::Set(withoutServer);
    Preferences::Set("VOLUME", 1);
    EXPECT_FALSE(ReaderFiles::Claim(withoutServer));
}

}  // namespace
