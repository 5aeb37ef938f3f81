/*
 * Checks that files are written and read in tasks, with a limit on the writes that run at once and
 * an error for a file that is already being written. Tests start their tasks on a Worker component
 * and wait for results that the tasks leave in local variables. A Gate blocks the thread pool, so
 * that the state of waiting writes can be checked without a race.
 */
#include "core/storage/tc_local_file_access.h"

#include <future>

#include "platform/files/files.h"
#include "platform/scene/thread_pool.h"
#include "tests/support/data_run.h"

namespace {

using namespace Tacet::TcLocalFileAccess;
class Worker : public Component {};

// Keeps all threads of the pool busy while it exists, so that later work has to wait.
class Gate {
public:
    Gate() {
        // The tasks keep their own copy of the future, so they don't depend on the Gate object
        // after its destructor has released them.
        for (int i = 0; i < 8; ++i) ThreadPool::Run([opened = opened_] { opened.wait(); });
    }
    ~Gate() { open_.set_value(); }

private:
    // Must be declared before opened_, whose initializer takes the future from it.
    std::promise<void> open_;
    std::shared_future<void> opened_ = open_.get_future().share();
};

class LocalFileAccessTest : public DataRun {
protected:
    struct Writing {
        std::filesystem::path file;
        // Empty until the write has finished; an error code of zero then means success.
        std::optional<std::error_code> result;
    };
    // The task holds a reference to the Writing, which has to outlive it.
    static Task<> Write(Writing& writing, std::shared_ptr<const std::string> bytes) {
        writing.result = co_await WriteAsync(writing.file, std::move(bytes));
    }
    void Start(Writing& writing, std::string bytes = "new") {
        worker_->Start(Write(writing, std::make_shared<const std::string>(std::move(bytes))));
    }

    Worker* worker_ = Object::Create("worker")->Add<Worker>();
};

TEST_F(LocalFileAccessTest, WritesThreeFilesAtATime) {
    std::optional<Gate> first(std::in_place), next;
    std::vector<Writing> writings(5);
    for (std::size_t i = 0; i < writings.size(); ++i) writings[i].file = Folder() / "new" / std::to_string(i);
    for (Writing& writing : writings) Start(writing);
    // Queued behind the first three writes: once the first gate opens, those finish and this one
    // blocks the pool again.
    next.emplace();
    Writing second{writings[0].file, {}}, waiting{writings[4].file, {}};
    Start(second, "other");
    Start(waiting, "other");
    EXPECT_EQ(second.result, std::errc::device_or_resource_busy);
    EXPECT_FALSE(waiting.result);
    first.reset();
    // The three finished writes make room for writings 3 and 4 and for this one. It is refused
    // while the second gate still holds writing 4, the same file.
    EXPECT_TRUE(WaitUntil([&] { return waiting.result.has_value(); }));
    next.reset();
    EXPECT_TRUE(WaitUntil([&] {
        return std::ranges::all_of(writings, [](const Writing& one) { return one.result.has_value(); });
    }));
    for (const Writing& writing : writings) {
        EXPECT_FALSE(*writing.result);
        EXPECT_EQ(Files::Read(writing.file), "new");
    }
    EXPECT_EQ(waiting.result, std::errc::device_or_resource_busy);
}

TEST_F(LocalFileAccessTest, FailedAndStoppedWritesDoNotBlockLaterWrites) {
    std::ofstream(Folder() / "file") << "old";
    // Four rounds, one more than the three places: places that were never given back would leave
    // none for the last write.
    for (int i = 0; i < 4; ++i) {
        Writing failing{Folder() / "file/below", {}}, stopped{Folder() / "stopped", {}};
        Start(failing);
        Start(stopped);
        EXPECT_TRUE(WaitUntil([&] { return failing.result.has_value(); }));
        EXPECT_TRUE(*failing.result);
        // Ends the stopped write before the variable it refers to goes out of scope.
        worker_->StopAllTasks();
    }
    Writing last{Folder() / "file", {}};
    Start(last);
    EXPECT_TRUE(WaitUntil([&] { return last.result.has_value(); }));
    EXPECT_EQ(Files::Read(last.file), "new");
}

TEST_F(LocalFileAccessTest, ReadsExistingFiles) {
    std::ofstream(Folder() / "file") << "text";
    std::vector<std::optional<std::string>> read;
    // The coroutine reaches read through the lambda, so the lambda is a named variable that lives
    // until the wait below is over.
    const auto readBoth = [&read](std::filesystem::path folder) -> Task<> {
        read.push_back(co_await ReadAsync(folder / "file"));
        read.push_back(co_await ReadAsync(folder / "missing"));
    };
    worker_->Start(readBoth(Folder()));
    EXPECT_TRUE(WaitUntil([&] { return read.size() == 2; }));
    EXPECT_EQ(read, (std::vector<std::optional<std::string>>{"text", std::nullopt}));
}

}  // namespace
