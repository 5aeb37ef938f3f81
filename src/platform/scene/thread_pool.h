// Threads for work that would block the main thread.
#pragma once

namespace ThreadPool {

void Run(std::function<void()> work);
void WaitUntilIdle();

}  // namespace ThreadPool
