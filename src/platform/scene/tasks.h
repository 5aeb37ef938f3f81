// Runs the tasks of all components. The frame loop (frames.cpp) calls it; components use their own Start and
// Stop.
#pragma once

#include "platform/scene/entity.h"
#include "platform/scene/task.h"

class Component;

namespace Tasks {

TaskHandle Start(Component& owner, Task<> task, std::string name);
void Stop(const Component& owner, std::string_view name);  // all of its tasks with this name
void StopAll(const Component& owner);

void RunDue();
void RunEndOfFrame();
void FreeEnded();      // destroys the variables of ended tasks; call it only when no task is running
double NextDueTime();  // when the first task in `co_await Seconds` is due, by Clock::Now

}  // namespace Tasks
