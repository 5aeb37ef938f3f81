// Lets other threads run functions on the main thread.
#pragma once

#include "platform/scene/thread_pool.h"

namespace MainThread {

// Runs the work at the start of the next frame. Can be called from any thread.
void Post(std::function<void()> work);

// Runs `work` on another thread, then `done` with its result on the main thread.
template <class Work, class Done>
void PostResultOf(Work work, Done done);

// Sets a function that wakes the app. Each Post calls it, on any thread.
void SetWake(std::function<void()> wake);

void RunPosted();   // called at the start of each frame
void DropPosted();  // waits for the thread pool, then discards all posted work

template <class Work, class Done>
void PostResultOf(Work work, Done done) {
    ThreadPool::Run([work = std::move(work), done = std::move(done)]() mutable {
        Post([result = work(), done = std::move(done)]() mutable { done(std::move(result)); });
    });
}

}  // namespace MainThread
