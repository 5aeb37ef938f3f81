/*
 * Owns the object tree and takes components through their life: OnCreate once their object is
 * active, OnEnable and OnDisable as they start and stop running, OnStart before the first update,
 * and OnDestroy at the end. Refresh derives the running state from the tree and calls what is due.
 * Because callbacks may change the tree, loops use references or indices instead of iterators, and
 * a stopped component leaves a null in the running list. Destroyed objects and components are only
 * set aside, and FreeDestroyed later frees them and closes the gaps.
 */
#include "platform/scene/object_life.h"

#include "platform/log.h"
#include "platform/scene/clock.h"
#include "platform/scene/frames.h"
#include "platform/scene/object.h"

namespace {

struct Due {
    Ref<Object> object;
    double time;
};

struct World {
    std::vector<std::unique_ptr<Object>> roots;
    std::vector<Component*> running;  // null if a component was stopped in this frame
    std::vector<Ref<Component>> toStart;
    std::vector<Due> due;
    // Destroyed, but possibly still on the call stack. Freed at the end of the frame.
    std::vector<std::unique_ptr<Object>> goneObjects;
    std::vector<std::unique_ptr<Component>> goneComponents;
};

World& GetWorld() {
    static auto& world = *new World;  // never freed, because other static objects may use it at exit
    return world;
}

// Runs a callback and logs its exception, so that a faulty component doesn't end the app.
template <class Hook>
void Call(const Component& component, Hook hook) {
    try {
        hook();
    } catch (const std::exception& exception) {
        Log::Exception(component.Host().Name(), exception);
    }
}

// Returns references to the components of the object and everything below it, parents first. Callbacks may
// change the tree during a loop over them.
std::vector<Ref<Component>> ListComponents(const Object& top) {
    std::vector<Ref<Component>> found;
    const auto collect = [&found](const auto& self, const Object& object) -> void {
        for (const auto& component : object.ComponentList()) found.emplace_back(component.get());
        for (const auto& child : object.ChildList()) self(self, *child);
    };
    collect(collect, top);
    return found;
}

// The wanted element must be in the list, as the result of the search is used unchecked.
template <class T>
std::unique_ptr<T> TakeOut(std::vector<std::unique_ptr<T>>& list, const T& wanted) {
    const auto place = std::ranges::find(list, &wanted, &std::unique_ptr<T>::get);
    std::unique_ptr<T> taken = std::move(*place);
    list.erase(place);
    return taken;
}

template <class Hook>
void ForEachRunning(Hook hook) {
    World& world = GetWorld();
    const std::size_t count = world.running.size();  // without components added during the loop
    // Goes by index, because a callback may add to the list and so move its storage.
    for (std::size_t i = 0; i < count; ++i) {
        if (Component* component = world.running[i]) hook(*component);
    }
}

}  // namespace

std::vector<Object*> ObjectLife::Roots() {
    std::vector<Object*> roots;
    for (const auto& root : GetWorld().roots) roots.push_back(root.get());
    // Puts the survivors last and otherwise keeps the order: with A surviving, A, B, C becomes B,
    // C, A.
    std::ranges::stable_partition(roots, [](const Object* root) { return !root->survivesScenes_; });
    return roots;
}

Object* ObjectLife::CreateAsleep(std::string name, Object* parent) {
    Object* created = ChildrenOf(parent).emplace_back(std::make_unique<Object>()).get();
    created->name_ = std::move(name);
    created->asleep_ = true;
    created->parent_ = parent;
    if (!parent) return created;
    created->layer_ = parent->layer_;
    created->active_ = parent->active_;
    return created;
}

void ObjectLife::Wake(Object& top) {
    const auto wake = [](const auto& self, Object& object) -> void {
        object.asleep_ = false;
        for (const auto& child : object.children_) self(self, *child);
    };
    // The whole tree is woken before the first callback, as Refresh skips components of sleeping
    // objects.
    wake(wake, top);
    Refresh(top);
}

std::vector<std::unique_ptr<Object>>& ObjectLife::ChildrenOf(Object* parent) {
    return parent ? parent->children_ : GetWorld().roots;
}

void ObjectLife::Refresh(Object& top) {
    const auto update = [](const auto& self, Object& object) -> void {
        // Parents come before children, so a parent's value is already new here. If a parent is
        // hidden, a child with shown_ still true becomes inactive.
        object.active_ = object.shown_ && (!object.parent_ || object.parent_->active_);
        for (const auto& child : object.children_) self(self, *child);
    };
    update(update, top);
    // Callbacks start only after active_ is right in the whole tree, so none sees a half-updated
    // one.
    for (const Ref<Component>& component : ListComponents(top)) {
        if (component) Refresh(*component);
    }
}

void ObjectLife::Refresh(Component& component) {
    Object& host = *component.host_;
    if (host.asleep_ || component.destroyed_) return;
    if (host.active_ && !component.created_) {
        component.created_ = true;
        Call(component, [&] { component.OnCreate(); });
    }
    if (!host.active_) component.StopAllTasks();
    // Read only after OnCreate, which may have hidden the object or disabled or destroyed the
    // component. OnCreate itself runs even for a disabled component.
    const bool running = host.active_ && component.enabled_ && !component.destroyed_;
    if (running != component.running_) SetRunning(component, running);
}

void ObjectLife::SetRunning(Component& component, bool running) {
    World& world = GetWorld();
    // Set before the callbacks, so that a Refresh inside them sees the new state and doesn't
    // repeat the change.
    component.running_ = running;
    Frames::RequestDraw();  // the component may be visible
    if (!running) {
        // The entry isn't erased, because that would shift the indices of the others and disturb a
        // running loop.
        world.running[component.runningIndex_] = nullptr;
        Call(component, [&] { component.OnDisable(); });
        return;
    }
    component.runningIndex_ = world.running.size();
    world.running.push_back(&component);
    if (!component.started_) world.toStart.emplace_back(&component);
    Call(component, [&] { component.OnEnable(); });
}

void ObjectLife::StartNewComponents() {
    auto& toStart = GetWorld().toStart;
    for (std::size_t i = 0; i < toStart.size(); ++i) {  // OnStart may add entries
        Component* component = toStart[i].Get();
        // A component stopped before its start is dropped here and listed again when it next runs.
        // One that was listed twice starts only once.
        if (!component || !component->running_ || component->started_) continue;
        component->started_ = true;
        Call(*component, [&] { component->OnStart(); });
    }
    toStart.clear();
}

void ObjectLife::Update() {
    ForEachRunning([](Component& component) {
        if (component.started_) Call(component, [&] { component.OnUpdate(); });
    });
}

void ObjectLife::LateUpdate() {
    ForEachRunning([](Component& component) {
        if (component.started_) Call(component, [&] { component.OnLateUpdate(); });
    });
}

void ObjectLife::Pause(bool paused) {
    ForEachRunning([paused](Component& component) { Call(component, [&] { component.OnPause(paused); }); });
}

void ObjectLife::Destroy(Object& object, float delay) {
    GetWorld().due.push_back({&object, Clock::Now() + delay});
}

void ObjectLife::DestroyDue() {
    auto& all = GetWorld().due;
    // Entries still waiting move to the front. At time 10, the times 9, 12, 10 become 12, then 9
    // and 10, which are due.
    const auto now =
        std::ranges::stable_partition(all, [](const Due& entry) { return entry.time > Clock::Now(); });
    // Copied first, because callbacks may call Destroy and add to the list.
    const std::vector<Due> due(now.begin(), now.end());
    all.erase(now.begin(), now.end());
    for (const Due& entry : due) {
        if (entry.object) DestroyNow(*entry.object);
    }
}

void ObjectLife::DestroyNow(Object& object) {
    if (object.destroyed_) return;
    // Set before the callbacks, so that one that destroys this object again has no effect.
    object.destroyed_ = true;
    for (bool mayBeMore = true; std::exchange(mayBeMore, false);) {  // callbacks may add components
        for (const Ref<Component>& component : ListComponents(object)) {
            if (!component) continue;
            RunLastCallbacks(*component);
            mayBeMore = true;
        }
    }
    const auto forget = [](const auto& self, Object& gone) -> void {
        gone.destroyed_ = true;
        gone.Invalidate();
        for (const auto& child : gone.children_) self(self, *child);
    };
    forget(forget, object);
    // The objects below move along, since their parents own them.
    GetWorld().goneObjects.push_back(TakeOut(ChildrenOf(object.parent_), object));
}

void ObjectLife::DestroyNow(Component& component) {
    if (component.destroyed_) return;
    RunLastCallbacks(component);
    GetWorld().goneComponents.push_back(TakeOut(component.host_->components_, component));
}

// Runs OnDisable before OnDestroy, and OnDestroy only if OnCreate was called. With destroyed_ set
// first, Refresh ignores the component from here on.
void ObjectLife::RunLastCallbacks(Component& component) {
    if (component.destroyed_) return;
    component.destroyed_ = true;
    component.StopAllTasks();
    if (component.running_) SetRunning(component, false);
    if (component.created_) Call(component, [&] { component.OnDestroy(); });
    component.StopAllTasks();  // including tasks that a callback has started
    component.Invalidate();
}

void ObjectLife::FreeDestroyed() {
    World& world = GetWorld();
    // Destructors may destroy more, which lands in the emptied lists, so this repeats until both
    // stay empty.
    while (!world.goneObjects.empty() || !world.goneComponents.empty()) {
        const auto objects = std::exchange(world.goneObjects, {});
        const auto components = std::exchange(world.goneComponents, {});
    }
    std::erase(world.running, nullptr);
    // Closing the gaps moves entries: in A, null, C, the index of C changes from 2 to 1.
    for (std::size_t i = 0; i < world.running.size(); ++i) world.running[i]->runningIndex_ = i;
}

void ObjectLife::DestroyRoots(bool survivorsToo) {
    const auto& roots = GetWorld().roots;
    while (true) {  // callbacks may create new objects
        // Searches from the beginning each time, because DestroyNow and its callbacks change the
        // list.
        const auto next = std::ranges::find_if(
            roots, [&](const auto& root) { return survivorsToo || !root->survivesScenes_; });
        if (next == roots.end()) return;
        DestroyNow(**next);
    }
}

void ObjectLife::DestroyScene() { DestroyRoots(false); }

void ObjectLife::DestroyEverything() {
    DestroyRoots(true);
    GetWorld().due.clear();
    GetWorld().toStart.clear();
}
