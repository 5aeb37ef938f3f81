// The one way from other threads into the app.
#pragma once

#include "platform/scene/thread_pool.h"

namespace MainThread {

// Runs the work at the start of the next frame. From any thread.
void Post(std::function<void()> work);

// Does `work` on another thread, then `done` with its result on the main thread.
template <class Work, class Done>
void PostResult(Work work, Done done);

// Called at each Post, on any thread: ends the app's sleep.
void SetWake(std::function<void()> wake);

void RunPosted();
void DropPosted();  // what was posted in a run that has ended; waits until the other threads are done

template <class Work, class Done>
void PostResult(Work work, Done done) {
    ThreadPool::Run([work = std::move(work), done = std::move(done)]() mutable {
        Post([result = work(), done = std::move(done)]() mutable { done(std::move(result)); });
    });
}

}  // namespace MainThread
