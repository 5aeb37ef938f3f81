// Runs the tasks of all components. The frame drives it; components start and stop theirs through Component.
#pragma once

#include "platform/scene/entity.h"
#include "platform/scene/task.h"

class Component;

namespace Tasks {

TaskHandle Start(Component& owner, Task<> task, std::string name);
void Stop(const Component& owner, std::string_view name);
void StopAll(const Component& owner);

void RunDue();         // those that wait for a frame or for a time
void RunEndOfFrame();  // those that wait for the end of this frame
void FreeEnded();      // no task may be running
double NextTime();     // by the app's clock: when the first of those that wait for a time goes on

}  // namespace Tasks
