// Threads for work that would block the main thread.
#pragma once

namespace ThreadPool {

void Run(std::function<void()> work);
void WaitUntilIdle();  // waits until all work passed to Run is done

}  // namespace ThreadPool
