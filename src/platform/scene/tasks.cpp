/*
 * Runs coroutines across frames from one shared list. Start adds a task and runs it to its first
 * wait, where a Wait overload notes in the current task where and when it continues. RunDue and
 * RunEndOfFrame resume the tasks whose wait is over. Finishing or stopping only sets `ended`;
 * FreeEnded later removes the task and destroys its coroutine. Nothing here is locked, so all
 * calls must come from one thread.
 */
#include "platform/scene/tasks.h"

#include "platform/log.h"
#include "platform/scene/clock.h"
#include "platform/scene/component.h"

namespace {

enum class Waiting { Frame, Time, EndOfFrame };

struct Running {
    std::uint64_t number = 0;
    Entity::EntityId owner;
    std::string name;
    // Destroying it also destroys nested tasks, because their Task objects live in the frame of
    // the coroutine that awaits them.
    Task<>::Handle whole;          // the outermost coroutine, destroyed when the task ends
    std::coroutine_handle<> here;  // where it resumes, possibly in a nested task
    Waiting waiting = Waiting::Frame;
    std::int64_t frame = 0;  // the first frame in which it may resume
    double time = 0;
    bool ended = false;
};

struct Scheduler {
    std::vector<std::shared_ptr<Running>> tasks;
    // The task whose code is running now, null outside Resume. The Wait functions write to it.
    std::shared_ptr<Running> current;
    // Raised before use, so numbers begin at 1 and a default TaskHandle, with 0, matches no task.
    std::uint64_t lastNumber = 0;

    ~Scheduler() {
        for (const auto& task : tasks) task->whole.destroy();
    }
};

Scheduler& All() {
    static Scheduler scheduler;
    return scheduler;
}

// Ended tasks stay in the list until FreeEnded, but count as gone here.
std::shared_ptr<Running> Find(std::uint64_t number) {
    for (const auto& task : All().tasks) {
        if (task->number == number && !task->ended) return task;
    }
    return nullptr;
}

// Returns at the task's next wait or at its end. If A starts B, `current` goes from A to B and
// back to A, so that A's next wait isn't written into B.
void Resume(const std::shared_ptr<Running>& task) {
    Scheduler& scheduler = All();
    const auto outer = std::exchange(scheduler.current, task);  // a task may start another task
    task->here.resume();
    scheduler.current = outer;
    if (!task->whole.done()) return;
    task->ended = true;
    // Only an exception that left the outermost coroutine arrives here. One from a nested task is
    // first rethrown in the task that awaits it.
    if (!task->whole.promise().exception) return;
    try {
        std::rethrow_exception(task->whole.promise().exception);
    } catch (const std::exception& exception) {
        Log::Exception(task->name.empty() ? "task" : task->name, exception);
    }
}

// Only marks tasks, so it can be called from inside a running task or during RunWhere.
template <class Condition>
void StopWhere(Condition condition) {
    for (const auto& task : All().tasks) {
        if (condition(*task)) task->ended = true;
    }
}

template <class Condition>
void RunWhere(Condition condition) {
    auto& tasks = All().tasks;
    const std::size_t count = tasks.size();  // without tasks started during the loop
    // Uses an index because a push_back during Resume would invalidate iterators. `ended` is
    // checked at each task's turn, so a task stopped by an earlier one no longer runs.
    for (std::size_t i = 0; i < count; ++i) {
        if (tasks[i]->ended || !condition(*tasks[i])) continue;
        const std::shared_ptr<Running> task = tasks[i];  // a copy, because Resume may add tasks to the list
        Resume(task);
    }
}

}  // namespace

namespace TaskDetail {

void Wait(Continue here, NextFrame) {
    Running& task = *All().current;
    task.here = here;
    task.waiting = Waiting::Frame;
    // A wait begun in frame 10 ends in frame 11 at the earliest, even if RunDue is still to come
    // in frame 10.
    task.frame = Clock::FrameNumber() + 1;
}

void Wait(Continue here, EndOfFrame) {
    Running& task = *All().current;
    task.here = here;
    task.waiting = Waiting::EndOfFrame;
}

void Wait(Continue here, Seconds wait) {
    Running& task = *All().current;
    task.here = here;
    task.waiting = Waiting::Time;
    // Even Seconds{0} waits for the next frame.
    task.frame = Clock::FrameNumber() + 1;
    task.time = Clock::Now() + wait.seconds;
}

}  // namespace TaskDetail

bool TaskHandle::IsRunning() const { return Find(number_) != nullptr; }

void TaskHandle::Stop() const {
    if (const auto task = Find(number_)) task->ended = true;
}

Task<> Until(std::function<bool()> condition) {
    while (!condition()) co_await NextFrame{};
}

// Returns without waiting if the other task has ended or the handle is empty.
Task<> Join(TaskHandle other) {
    while (other.IsRunning()) co_await NextFrame{};
}

namespace Tasks {

TaskHandle Start(Component& owner, Task<> task, std::string name) {
    Scheduler& scheduler = All();
    auto running = std::make_shared<Running>();
    running->number = ++scheduler.lastNumber;
    running->owner = owner.GetEntityId();
    running->name = std::move(name);
    running->whole = task.Release();
    running->here = running->whole;
    // Listed before it first runs, so that the task can already be found and stopped during that
    // run.
    scheduler.tasks.push_back(running);
    // The task may end in here; the returned handle then refers to a task that is no longer
    // running.
    Resume(running);
    return TaskHandle(running->number);
}

void Stop(const Component& owner, std::string_view name) {
    StopWhere([&](const Running& task) { return task.owner == owner.GetEntityId() && task.name == name; });
}

void StopAll(const Component& owner) {
    StopWhere([&](const Running& task) { return task.owner == owner.GetEntityId(); });
}

void RunDue() {
    RunWhere([frame = Clock::FrameNumber(), now = Clock::Now()](const Running& task) {
        if (task.waiting == Waiting::EndOfFrame || task.frame > frame) return false;
        return task.waiting == Waiting::Frame || now >= task.time;
    });
}

void RunEndOfFrame() {
    RunWhere([](const Running& task) { return task.waiting == Waiting::EndOfFrame; });
}

double NextDueTime() {
    // Stays infinite if no task waits for a time. Tasks that wait for a frame aren't considered.
    double next = std::numeric_limits<double>::infinity();
    for (const auto& task : All().tasks) {
        if (!task->ended && task->waiting == Waiting::Time) next = std::min(next, task->time);
    }
    return next;
}

void FreeEnded() {
    // Collected first, because destroying a task's local variables may stop or start other tasks.
    std::vector<std::shared_ptr<Running>> ended;
    auto& tasks = All().tasks;
    for (const auto& task : tasks) {
        if (task->ended) ended.push_back(task);
    }
    if (ended.empty()) return;
    std::erase_if(tasks, [](const auto& task) { return task->ended; });
    // Tasks that these destructors stop are only marked, and are freed by the next call.
    for (const auto& task : ended) task->whole.destroy();
}

}  // namespace Tasks
