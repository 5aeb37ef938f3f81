/*
 * Checks coroutines that run as tasks of a component: in which frame they continue, what ends
 * them, and where their exceptions and the results of other threads arrive. Step records frame
 * numbers relative to the start of the test, and Tick moves the frames on. The lambdas are named
 * local variables because a coroutine reaches captures through its lambda, which must therefore
 * outlive the task.
 */
#include "platform/scene/clock.h"
#include "platform/scene/main_thread.h"
#include "platform/scene/run_in_background.h"
#include "platform/scene/scoped_flag.h"
#include "tests/support/run.h"

namespace {

class Worker : public Component {};

class TasksTest : public Run {
protected:
    Worker* worker_ = Object::Create("worker")->Add<Worker>();
    std::vector<int> steps_;  // the frame of each step, counted from the start of the test
    std::int64_t first_ = Clock::FrameNumber();

    void Step() { steps_.push_back(static_cast<int>(Clock::FrameNumber() - first_)); }
};

// Counts the coroutines whose local variables are alive. A copy would lower the count twice, so
// copying is ruled out.
struct Guard {
    int& count;
    explicit Guard(int& count) : count(count) { ++count; }
    ~Guard() { --count; }
    Guard(const Guard&) = delete;
};

TEST_F(TasksTest, RunImmediatelyThenOncePerFrame) {
    const auto inner = [this]() -> Task<int> {
        Step();
        co_await NextFrame{};
        Step();
        co_return 7;
    };
    int result = 0;
    const auto outer = [&]() -> Task<> {
        result = co_await inner();  // continues in the frame in which inner() ends
        Step();
        co_await Seconds{0.1f};
        Step();
        co_await EndOfFrame{};
        Step();
    };
    const TaskHandle task = worker_->Start(outer());
    EXPECT_EQ(steps_, std::vector({0}));
    Tick(3);
    EXPECT_TRUE(task.IsRunning());
    Tick(3);
    EXPECT_FALSE(task.IsRunning());
    EXPECT_EQ(result, 7);
    // Start runs up to the first wait in frame 0. inner() ends in frame 1 and outer() goes on at
    // once, 0.1 seconds take three frames, up to frame 4, and EndOfFrame stays in that frame.
    EXPECT_EQ(steps_, std::vector({0, 1, 1, 4, 4}));
}

TEST_F(TasksTest, DestroyTheirLocalVariablesWhenStopped) {
    int alive = 0;
    const auto inner = [&]() -> Task<> {
        const Guard guard(alive);
        while (true) co_await NextFrame{};
    };
    const auto outer = [&]() -> Task<> {
        const Guard guard(alive);
        co_await inner();
    };
    struct Case {
        const char* name;
        std::function<void(TaskHandle)> stop;
    };
    const Case cases[] = {
        {"by handle", [&](TaskHandle task) { task.Stop(); }},
        {"by name", [&](TaskHandle) { worker_->Stop("fade"); }},
        {"by hiding the object", [&](TaskHandle) { worker_->Host().SetShown(false); }},
        {"by destroying the object", [&](TaskHandle) { worker_->Host().DestroyNow(); }},
    };
    // The cases share one worker, so the one that destroys its object has to be last.
    // SetShown(true) undoes the hiding of the case before.
    for (const Case& test : cases) {
        worker_->Host().SetShown(true);
        const TaskHandle task = worker_->Start(outer(), "fade");
        worker_->SetEnabled(false);  // doesn't stop tasks
        Tick();
        EXPECT_EQ(alive, 2) << test.name;
        test.stop(task);
        Tick();
        EXPECT_EQ(alive, 0) << test.name;
        EXPECT_FALSE(task.IsRunning()) << test.name;
    }
}

TEST_F(TasksTest, AStoppedTaskClearsTheFlagsThatItHasSet) {
    bool isLoading = false;
    const auto load = [&](bool clearsEarly) -> Task<> {
        ScopedFlag flag(isLoading);
        co_await NextFrame{};
        if (clearsEarly) flag.Clear();
        co_await Seconds{10};
    };
    const TaskHandle stopped = worker_->Start(load(false));
    Tick(2);
    EXPECT_TRUE(isLoading);
    stopped.Stop();
    Tick();
    EXPECT_FALSE(isLoading);

    const TaskHandle first = worker_->Start(load(true));
    Tick(2);
    EXPECT_FALSE(isLoading);
    const TaskHandle second = worker_->Start(load(false));
    // The first task has already cleared its flag, so ending it must not clear the one that the
    // second has set.
    first.Stop();
    Tick();
    EXPECT_TRUE(isLoading) << "the flag belongs to the second task now";
    second.Stop();
    Tick();
    EXPECT_FALSE(isLoading);
}

TEST_F(TasksTest, CanDestroyTheirOwnObject) {
    const auto task = [this]() -> Task<> {
        co_await NextFrame{};
        const std::string local = "still here after the end of the owner";
        // This ends the running task, but it keeps its local variables until its next co_await,
        // from which it never returns.
        worker_->Host().DestroyNow();
        Step();
        EXPECT_EQ(local.size(), 37u);
        co_await NextFrame{};
        Step();
    };
    worker_->Start(task());
    Tick(4);
    EXPECT_EQ(steps_, std::vector({1}));
}

TEST_F(TasksTest, LogTheirExceptions) {
    const auto inner = []() -> Task<> {
        co_await NextFrame{};
        throw std::runtime_error("gone wrong");
    };
    const auto outer = [&]() -> Task<> {
        // The exception passes through this co_await, ends outer() as well and is logged under the
        // name given to Start.
        co_await inner();
        ADD_FAILURE() << "continued after the exception";
    };
    worker_->Start(outer(), "load");
    Tick(2);
    EXPECT_EQ(TakeWarnings(), std::vector<std::string>({"load: std::runtime_error: gone wrong"}));
}

TEST_F(TasksTest, GetResultsFromOtherThreads) {
    std::optional<int> result;
    MainThread::PostResultOf([] { return 42; }, [&](int value) { result = value; });
    // The callback runs while WaitUntil waits, so the captured result is still in scope.
    EXPECT_TRUE(WaitUntil([&] { return result.has_value(); }));
    EXPECT_EQ(result, 42);
}

TEST_F(TasksTest, LogExceptionsFromOtherThreads) {
    // The return type has to be written out, since a lambda that only throws would return void.
    const auto read = []() -> int { throw std::runtime_error("no memory"); };
    const auto task = [&]() -> Task<> { co_await RunInBackground(read); };
    const TaskHandle handle = worker_->Start(task(), "load");
    EXPECT_TRUE(WaitUntil([&] { return !handle.IsRunning(); }));
    EXPECT_EQ(TakeWarnings(), std::vector<std::string>({"load: std::runtime_error: no memory"}));
}

}  // namespace
