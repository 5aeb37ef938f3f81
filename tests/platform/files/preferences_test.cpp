/*
 * Checks that preferences outlive restarts, an incomplete record and kills in the middle of
 * saving. BeginNewRun() stands for a restart: values set before it must then come from the file in
 * the data folder. That file holds one record per line, a key with its value.
 */
#include "platform/files/preferences.h"

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <random>

#include "platform/files/files.h"
#include "platform/run_state.h"
#include "tests/support/data_run.h"

namespace {

class PreferencesTest : public DataRun {
protected:
    std::filesystem::path File() const { return Folder() / "preferences"; }
};

TEST_F(PreferencesTest, SurviveARestart) {
    Preferences::Set("text", "\"夏\"\n\xff");
    Preferences::Set("number", 7);
    Preferences::Set("volume", 1.0f);
    Preferences::Set("number", -8);
    Preferences::Set("gone", 1);
    Preferences::Delete("gone");
    // The first pass reads the values as just set, the others after one and two restarts.
    for (int start = 0; start < 3; ++start) {
        EXPECT_EQ(Preferences::GetText("text"), "\"夏\"\n\xff");
        EXPECT_EQ(Preferences::GetInt("number"), -8);
        EXPECT_EQ(Preferences::GetFloat("volume"), 1.0f);
        EXPECT_FALSE(Preferences::Has("gone"));
        EXPECT_EQ(Preferences::GetInt("text", 3), 3);
        BeginNewRun();
    }
    Preferences::DeleteAll();
    BeginNewRun();
    EXPECT_FALSE(Preferences::Has("number"));
}

TEST_F(PreferencesTest, ACrashWhileWritingLosesOnlyTheIncompleteRecord) {
    Preferences::Set("first", 1);
    Preferences::Set("second", 1);
    // Cuts off the closing bracket of the second record. As a record begins with its line break,
    // the third one still gets a line of its own.
    std::filesystem::resize_file(File(), std::filesystem::file_size(File()) - 1);
    Preferences::Set("third", 1);
    BeginNewRun();
    EXPECT_TRUE(Preferences::Has("first"));
    EXPECT_FALSE(Preferences::Has("second"));
    EXPECT_TRUE(Preferences::Has("third"));
    EXPECT_EQ(Files::Read(File()), "\n[\"first\",1]\n[\"third\",1]");
}

TEST_F(PreferencesTest, AreLostAfterARestartIfThereIsNoDataFolder) {
    DataFolder::Set({});
    Preferences::Set("key", 1);
    EXPECT_EQ(Preferences::GetInt("key"), 1);
    BeginNewRun();
    EXPECT_FALSE(Preferences::Has("key"));
}

// Saves without end, and reports what it has saved. Restarts regularly, which removes old records from the
// file.
[[noreturn]] void SaveUntilKilled(int report, int round) {
    const std::string large(30'000, 'x');  // the system writes it in pieces, and may stop between them
    for (int i = 1;; ++i) {
        if (i % 8 == 0) RunStateBase::ResetAll();
        Preferences::Set(fmt::format("key {}", i % 3), fmt::format("{} {} {}", round, i, large));
        // A number is reported only after its Set() has returned, so the parent may insist on
        // finding it.
        if (write(report, &i, sizeof i) != sizeof i) _exit(1);
    }
}

TEST_F(PreferencesTest, SurviveIfTheAppIsKilledWhileSaving) {
    constexpr int kRounds = 100;
    // With a large file, each start takes so long that some kills happen during it.
    Preferences::Set("from before", std::string(1'000'000, 'x'));
    std::minstd_rand random(1);
    for (int round = 0; round < kRounds; ++round) {
        BeginNewRun();
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t child = fork();
        if (child == 0) SaveUntilKilled(ends[1], round);
        // While the parent kept this end open, the loop that reads until the pipe ends would wait
        // forever.
        close(ends[1]);
        usleep(random() % 10'000);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        int last = 0;
        while (read(ends[0], &last, sizeof last) > 0) {
        }
        close(ends[0]);

        EXPECT_TRUE(Preferences::Has("from before"));
        // The last three numbers are in three different keys. If 5 was reported last, the keys 0,
        // 1 and 2 hold 3, 4 and 5. But the child may have been killed after saving 6 and before
        // reporting it, and then key 0 holds 6. If nothing was reported, nothing is checked.
        for (int i = std::max(1, last - 2); i <= last; ++i) {
            int savedRound = 0, saved = 0;
            std::istringstream(Preferences::GetText(fmt::format("key {}", i % 3))) >> savedRound >> saved;
            EXPECT_EQ(savedRound, round);
            EXPECT_TRUE(saved == i || saved == last + 1) << saved << " instead of " << i;
        }
    }
}

}  // namespace
