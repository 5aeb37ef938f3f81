/*
 * Checks that one instance of the app holds a data folder at a time. Begin returns an object to
 * the first instance; a later one hands over its link and gets null. The first receives links
 * through Listen until StopListening, and destroying it lets a waiting instance take its place.
 */
#include "app/single_app.h"

#include <gmock/gmock.h>

#include <future>
#include <mutex>

#include "app/options.h"
#include "platform/files/files.h"
#include "tests/support/data_run.h"

namespace {

class SingleAppTest : public DataRun {
protected:
    std::unique_ptr<SingleApp> Begin(const std::string& link) const {
        return SingleApp::Begin(Folder(), link);
    }
};

TEST_F(SingleAppTest, TheSecondInstancePassesItsLinkToTheFirst) {
    std::vector<std::string> heard;
    std::mutex mutex;
    // Puts an ordinary file where the pipe belongs; Begin has to cope with it.
    std::ofstream(Folder() / "links") << "no pipe: a copy of the folder, say";
    const auto first = Begin("");
    ASSERT_TRUE(first);
    // The second instance starts before the first one listens for links.
    auto second = std::async(std::launch::async, [this] { return Begin("pirou://title/1") == nullptr; });
    // Gives the second instance time to send its link while nobody listens yet.
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    first->Listen([&](const std::string& link) {
        // The callback may run on another thread than the test, so each access to `heard` takes
        // the lock.
        std::lock_guard lock(mutex);
        heard.push_back(link);
    });
    EXPECT_TRUE(second.get());
    // An instance without a link is reported too, as the empty text expected below.
    EXPECT_FALSE(Begin(""));
    EXPECT_TRUE(WaitUntil([&] {
        std::lock_guard lock(mutex);
        return heard.size() == 2;
    }));
    EXPECT_EQ(heard, (std::vector<std::string>{"pirou://title/1", ""}));
}

TEST_F(SingleAppTest, AnInstanceStartedDuringShutdownReplacesTheFirst) {
    auto first = Begin("");
    first->Listen([](const std::string&) { ADD_FAILURE() << "called after it stopped listening"; });
    first->StopListening();
    auto second = std::async(std::launch::async, [this] { return Begin("pirou://title/1") != nullptr; });
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    // The second instance has been waiting since the first stopped listening. It must become the
    // new first one, not pass its link to an app that is closing.
    first.reset();
    EXPECT_TRUE(second.get());
}

TEST_F(SingleAppTest, TheSecondInstanceSaysThatItsOptionsAreIgnored) {
    const auto first = Begin("");
    first->Listen([](const std::string&) {});
    const std::string output = (Folder() / "output").string();
    const std::string command = fmt::format("\"{}\" --data {} --devtools --choose 1 >{} 2>&1", PIROU_PROGRAM,
                                            Folder().string(), output);
    EXPECT_EQ(std::system(command.c_str()), 0);
    for (const char* told : {"The app is open already", "--devtools is ignored", "--choose is ignored"})
        EXPECT_THAT(Files::Read(output).value_or(""), testing::HasSubstr(told));
}

// The pipe would split a longer link.
TEST_F(SingleAppTest, RejectsOverlongLinks) {
    std::string link = "pirou://title/" + std::string(100'000, '1');
    char* const arguments[] = {link.data()};
    // Read returns an error for arguments it refuses.
    EXPECT_TRUE(Options().Read(arguments));
}

}  // namespace
