// A few threads for work that would hold up the main one.
#pragma once

namespace OtherThreads {

void Run(std::function<void()> work);
void WaitUntilIdle();  // until all that was given to them is done

}  // namespace OtherThreads
