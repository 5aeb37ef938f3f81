// Runs the program when its output can't be written: on a full disk, without outputs, and in a pipe that
// nobody reads.

#include "tests/support/data_run.h"

namespace {

class BrokenOutputTest : public DataRun, public testing::WithParamInterface<const char*> {};

// Automated runs write to the log from start to end, so the broken output affects the whole run.
TEST_P(BrokenOutputTest, AnAutomatedRunContinuesIfItsLogCannotBeWritten) {
    const std::filesystem::path tour = Folder() / "tour", way = Folder() / "way.txt", end = Folder() / "end";
    std::ofstream(way) << "tap ButtonPolicyCheck\ntap ButtonPrivacyPolicyCheck\ntap 同意する\n"
                          "see タップしてはじめる\n";
    const std::string command =
        fmt::format("{{ \"{}\" --tour {} --follow {} && touch {}; }} {}", PIROU_PROGRAM, tour.string(),
                    way.string(), end.string(), GetParam());
    std::ignore = std::system(command.c_str());
    EXPECT_TRUE(std::filesystem::exists(end));
}

TEST(TerminalTest, AnAutomatedRunFailsIfItCannotSaveItsPictures) {
    constexpr int kRefused = 2;
    EXPECT_EQ(WEXITSTATUS(std::system("\"" PIROU_PROGRAM "\" --tour /proc/pictures")), kRefused);
}

INSTANTIATE_TEST_SUITE_P(Terminals, BrokenOutputTest,
                         testing::Values("2>/dev/full", ">&- 2>&-", "2>&1 | head -1"));

}  // namespace
