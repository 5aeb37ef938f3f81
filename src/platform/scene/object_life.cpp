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
    std::vector<Component*> running;  // with gaps, until the frame has ended
    std::vector<Ref<Component>> toStart;
    std::vector<Due> due;
    // Destroyed, but perhaps still on the call stack.
    std::vector<std::unique_ptr<Object>> goneObjects;
    std::vector<std::unique_ptr<Component>> goneComponents;
};

World& GetWorld() {
    static auto& world = *new World;  // never torn down behind the back of other static objects
    return world;
}

// One broken component must not take the app down with it.
template <class Hook>
void Call(const Component& component, Hook hook) {
    try {
        hook();
    } catch (const std::exception& exception) {
        Log::Exception(component.Host().Name(), exception);
    }
}

void CollectComponents(const Object& object, std::vector<Ref<Component>>& found) {
    for (Component* component : object.Components()) found.emplace_back(component);
    for (const Object* child : object.Children()) CollectComponents(*child, found);
}

template <class Hook>
void ForEachRunning(Hook hook) {
    World& world = GetWorld();
    const std::size_t count = world.running.size();  // newcomers wait for the next frame
    for (std::size_t i = 0; i < count; ++i) {
        if (Component* component = world.running[i]) hook(*component);
    }
}

}  // namespace

std::vector<Object*> ObjectLife::Roots() {
    std::vector<Object*> roots;
    for (const auto& root : GetWorld().roots) roots.push_back(root.get());
    return roots;
}

Object* ObjectLife::CreateAsleep(std::string name, Object* parent) {
    auto object = std::make_unique<Object>();
    Object* created = object.get();
    created->name_ = std::move(name);
    created->asleep_ = true;
    if (parent) created->layer_ = parent->layer_;
    PutIn(std::move(object), parent);
    return created;
}

void ObjectLife::Wake(Object& top) {
    const auto wake = [](const auto& self, Object& object) -> void {
        object.asleep_ = false;
        for (const auto& child : object.children_) self(self, *child);
    };
    wake(wake, top);
    Refresh(top);
}

void ObjectLife::PutIn(std::unique_ptr<Object> object, Object* parent) {
    object->parent_ = parent;
    object->active_ = object->shown_ && (!parent || parent->active_);
    object->Moved();
    (parent ? parent->children_ : GetWorld().roots).push_back(std::move(object));
}

std::unique_ptr<Object> ObjectLife::TakeOut(Object& object) {
    auto& siblings = object.parent_ ? object.parent_->children_ : GetWorld().roots;
    const auto place = std::ranges::find(siblings, &object, &std::unique_ptr<Object>::get);
    std::unique_ptr<Object> taken = std::move(*place);
    siblings.erase(place);
    return taken;
}

void ObjectLife::Refresh(Object& top) {
    const auto update = [](const auto& self, Object& object) -> void {
        object.active_ = object.shown_ && (!object.parent_ || object.parent_->active_);
        for (const auto& child : object.children_) self(self, *child);
    };
    update(update, top);
    std::vector<Ref<Component>> components;  // hooks may change the tree
    CollectComponents(top, components);
    for (const Ref<Component>& component : components) {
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
    const bool running = host.active_ && component.enabled_ && !component.destroyed_;
    if (running != component.running_) SetRunning(component, running);
}

void ObjectLife::SetRunning(Component& component, bool running) {
    World& world = GetWorld();
    component.running_ = running;
    Frames::RequestDraw();  // it may be something to see
    if (!running) {
        world.running[component.place_] = nullptr;
        Call(component, [&] { component.OnDisable(); });
        return;
    }
    component.place_ = world.running.size();
    world.running.push_back(&component);
    if (!component.started_) world.toStart.emplace_back(&component);
    Call(component, [&] { component.OnEnable(); });
}

void ObjectLife::StartNew() {
    auto& toStart = GetWorld().toStart;
    for (std::size_t i = 0; i < toStart.size(); ++i) {  // a start may bring forth others
        Component* component = toStart[i].Get();
        if (!component || !component->running_ || component->started_) continue;
        component->started_ = true;
        Call(*component, [&] { component->OnStart(); });
    }
    toStart.clear();
}

void ObjectLife::FixedUpdate() {
    ForEachRunning([](Component& component) {
        if (component.started_) Call(component, [&] { component.OnFixedUpdate(); });
    });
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
    const auto now =
        std::ranges::stable_partition(all, [](const Due& entry) { return entry.time > Clock::Now(); });
    const std::vector<Due> due(now.begin(), now.end());
    all.erase(now.begin(), now.end());
    for (const Due& entry : due) {
        if (entry.object) DestroyNow(*entry.object);
    }
}

void ObjectLife::DestroyNow(Object& object) {
    if (object.destroyed_) return;
    object.destroyed_ = true;
    std::vector<Ref<Component>> components;
    CollectComponents(object, components);
    for (const Ref<Component>& component : components) {
        if (component) End(*component);
    }
    const auto forget = [](const auto& self, Object& gone) -> void {
        gone.destroyed_ = true;
        gone.Forget();
        for (const auto& child : gone.children_) self(self, *child);
    };
    forget(forget, object);
    GetWorld().goneObjects.push_back(TakeOut(object));
}

void ObjectLife::DestroyNow(Component& component) {
    if (component.destroyed_) return;
    End(component);
    auto& components = component.host_->components_;
    const auto place = std::ranges::find(components, &component, &std::unique_ptr<Component>::get);
    GetWorld().goneComponents.push_back(std::move(*place));
    components.erase(place);
}

void ObjectLife::End(Component& component) {
    if (component.destroyed_) return;
    component.destroyed_ = true;
    component.StopAllTasks();
    if (component.running_) SetRunning(component, false);
    if (component.created_) Call(component, [&] { component.OnDestroy(); });
    component.StopAllTasks();  // also those that a hook has started
    component.Forget();
}

void ObjectLife::FreeDestroyed() {
    World& world = GetWorld();
    while (!world.goneObjects.empty() || !world.goneComponents.empty()) {
        const auto objects = std::exchange(world.goneObjects, {});
        const auto components = std::exchange(world.goneComponents, {});
    }
    std::erase(world.running, nullptr);
    for (std::size_t i = 0; i < world.running.size(); ++i) world.running[i]->place_ = i;
}

void ObjectLife::DestroyScene() {
    for (Object* root : Roots()) {
        if (!root->survives_) DestroyNow(*root);
    }
}

void ObjectLife::DestroyEverything() {
    while (!GetWorld().roots.empty()) DestroyNow(*GetWorld().roots.front());
    GetWorld().due.clear();
    GetWorld().toStart.clear();
}
