// What an object can do. Derive, override the hooks that you need, and announce the type (component_types.h)
// if layouts use it.
#pragma once

#include "platform/scene/entity.h"
#include "platform/scene/task.h"

class Object;

class Component : public Entity {
public:
    Object& Host() const { return *host_; }  // the object that carries this component

    bool IsEnabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    bool IsEnabledAndShown() const { return running_; }

    // A task runs up to its first wait before Start returns, then goes on once per frame. It ends with this
    // component, when it is stopped, or when the object is hidden; switching the component off doesn't end
    // it.
    TaskHandle Start(Task<> task, std::string name = {});
    // Does nothing while the previous such task runs, so a double tap starts it once.
    void StartOnce(Task<> task);
    bool IsBusy() const { return once_.IsRunning(); }
    void Stop(TaskHandle task) const { task.Stop(); }
    void Stop(std::string_view name) const;
    void StopAllTasks() const;

    // Takes the component off its object. Its memory stays until the frame has ended.
    void Remove();

    // Shorthand for the same calls on the object.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetOrAdd() const;

protected:
    bool IsCreated() const { return created_; }

    // Called in this order: OnCreate before the call that first shows the object returns, OnStart before its
    // first update.
    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}      // each frame
    virtual void OnLateUpdate() {}  // after the tasks of the frame
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnPause([[maybe_unused]] bool paused) {}  // the app went to the background, or came back

private:
    friend class Object;
    friend class ObjectLife;

    Object* host_ = nullptr;
    TaskHandle once_;
    bool enabled_ = true;
    bool created_ = false;
    bool started_ = false;
    bool running_ = false;
    bool destroyed_ = false;
    bool hasTasks_ = false;
    std::size_t place_ = 0;  // among the components that are updated
};
