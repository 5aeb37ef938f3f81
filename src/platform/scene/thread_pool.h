// A few threads for work that would hold up the main one.
#pragma once

namespace ThreadPool {

void Run(std::function<void()> work);
void WaitUntilIdle();  // until all that was given to them is done

}  // namespace ThreadPool
