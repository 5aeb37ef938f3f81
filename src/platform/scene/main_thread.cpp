/*
 * Collects functions under a mutex and runs them in one batch on the thread that calls RunPosted.
 */
#include "platform/scene/main_thread.h"

#include <mutex>

#include "platform/log.h"

namespace {

using Work = std::function<void()>;

std::mutex postedMutex;
std::vector<Work> posted;
Work wakeUp;

std::vector<Work> TakePosted() {
    std::lock_guard lock(postedMutex);
    // Empties the queue under the lock but lets the work run without it, so work may call Post
    // itself. What it posts waits for the next RunPosted.
    return std::exchange(posted, {});
}

}  // namespace

namespace MainThread {

void Post(Work work) {
    std::lock_guard lock(postedMutex);
    posted.push_back(std::move(work));
    // The mutex is still held here, so the wake function must not call Post or SetWake.
    if (wakeUp) wakeUp();
}

void SetWake(Work wake) {
    std::lock_guard lock(postedMutex);
    wakeUp = std::move(wake);
}

void RunPosted() {
    for (const Work& work : TakePosted()) Log::Guard("posted work", work);
}

void DropPosted() {
    ThreadPool::WaitUntilIdle();
    TakePosted();
}

}  // namespace MainThread
