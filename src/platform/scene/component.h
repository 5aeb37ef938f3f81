// Base class for the behaviour of objects. Derive from it, override the callbacks that you need, and register
// the type (component_types.h) if layouts use it.
#pragma once

#include "platform/scene/entity.h"
#include "platform/scene/task.h"

class Object;

class Component : public Entity {
public:
    Object& Host() const { return *host_; }  // the object that has this component

    bool IsEnabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    bool IsEnabledAndShown() const { return running_; }

    // Starts a task, which runs to its first wait before Start returns. It ends with this component, when it
    // is stopped, or when the object is hidden, but not when the component is disabled.
    TaskHandle Start(Task<> task, std::string name = {});
    // Starts a task, unless the previous one from StartOnce is still running, so that a double tap starts it
    // once.
    void StartOnce(Task<> task);
    bool IsBusy() const { return startOnceTask_.IsRunning(); }  // whether the task from StartOnce is running
    void Stop(TaskHandle task) const { task.Stop(); }
    void Stop(std::string_view name) const;  // all tasks that were started with this name
    void StopAllTasks() const;

    // Removes the component from its object. Its memory is freed at the end of the frame.
    void Remove();

    // Shorthand for Host().Get and Host().GetOrAdd.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetOrAdd() const;

protected:
    bool IsCreated() const { return created_; }  // whether OnCreate has been called

    // The callbacks up to OnDestroy are called in this order. OnCreate has run when the call that first shows
    // the object returns.
    virtual void OnCreate() {}                             // once, when the object is first shown
    virtual void OnEnable() {}                             // it is now enabled and shown
    virtual void OnStart() {}                              // once, before the first OnUpdate
    virtual void OnUpdate() {}                             // each frame
    virtual void OnLateUpdate() {}                         // each frame, after the tasks have run
    virtual void OnDisable() {}                            // it is now disabled or hidden
    virtual void OnDestroy() {}                            // once, before it is destroyed
    virtual void OnPause([[maybe_unused]] bool paused) {}  // the app has gone to the background or returned

private:
    friend class Object;
    friend class ObjectLife;

    Object* host_ = nullptr;
    TaskHandle startOnceTask_;  // the last task that StartOnce has started
    bool enabled_ = true;       // switched on, even if the object is hidden
    bool created_ = false;      // OnCreate has been called
    bool started_ = false;      // OnStart has been called
    bool running_ = false;      // enabled, and neither the object nor one of its parents is hidden
    bool destroyed_ = false;
    bool hasTasks_ = false;         // true once it has started a task, even if that has ended
    std::size_t runningIndex_ = 0;  // index in the list of all running components
};
