/*
 * Passes changes of a component on to ObjectLife, which handles its life cycle, and to Tasks,
 * which runs its tasks.
 */
#include "platform/scene/component.h"

#include "platform/scene/object.h"
#include "platform/scene/tasks.h"

void Component::SetEnabled(bool enabled) {
    // Without a change there is nothing to refresh, so setting the same value twice has no effect.
    if (enabled == enabled_) return;
    enabled_ = enabled;
    ObjectLife::Refresh(*this);
}

TaskHandle Component::Start(Task<> task, std::string name) {
    // Never cleared here: it only spares components that never started a task the search in Stop
    // and StopAllTasks.
    hasStartedTasks_ = true;
    return Tasks::Start(*this, std::move(task), std::move(name));
}

void Component::StartOnce(Task<> task) {
    if (!IsBusy()) startOnceTask_ = Start(std::move(task));
}

void Component::Stop(std::string_view name) const {
    if (hasStartedTasks_) Tasks::Stop(*this, name);
}

void Component::StopAllTasks() const {
    if (hasStartedTasks_) Tasks::StopAll(*this);
}

void Component::Remove() { ObjectLife::DestroyNow(*this); }
