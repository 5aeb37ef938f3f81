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
    bool IsBusy() const { return startOnceTask_.IsRunning(); }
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
    TaskHandle startOnceTask_;
    bool enabled_ = true;
    bool created_ = false;
    bool started_ = false;
    bool running_ = false;
    bool destroyed_ = false;
    bool hasStartedTasks_ = false;
    std::size_t runningIndex_ = 0;  // index in the list of all running components
};
