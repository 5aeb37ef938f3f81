// The template methods of Object and Component.
#pragma once

#include "platform/scene/object.h"
#include "platform/scene/object_life.h"

template <class T>
T* Object::Add() {
    // If the object is awake and active, OnCreate has already run when this returns, so values set
    // on the result afterwards come too late for it.
    return static_cast<T*>(Attach(std::make_unique<T>()));
}

template <class T>
T* Object::Get() const {
    for (const auto& component : components_) {
        // The cast also accepts classes derived from T, so a search for a base class finds them.
        if (auto* found = dynamic_cast<T*>(component.get())) return found;
    }
    return nullptr;
}

template <class T>
T* Object::GetOrAdd() {
    T* found = Get<T>();
    return found ? found : Add<T>();
}

template <class T>
T* Object::Nearest() const {
    T* found = Get<T>();
    return found || !parent_ ? found : parent_->Nearest<T>();
}

template <class T>
std::vector<T*> Object::All(SearchScope scope) const {
    std::vector<T*> found;
    Collect(scope, found);
    return found;
}

template <class T>
void Object::Collect(SearchScope scope, std::vector<T*>& found) const {
    // Below an inactive object everything is inactive, so the whole branch can be skipped.
    if (scope == SearchScope::Active && !active_) return;
    for (const auto& component : components_) {
        if (auto* match = dynamic_cast<T*>(component.get())) found.push_back(match);
    }
    for (const auto& child : children_) child->Collect(scope, found);
}

template <class T>
T* Object::First(SearchScope scope) const {
    if (scope == SearchScope::Active && !active_) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const auto& child : children_) {
        if (T* found = child->First<T>(scope)) return found;
    }
    return nullptr;
}

// Includes hidden objects, as First searches with SearchScope::All by default. Roots lists the
// objects that survive scenes last, so a component of the current scene is preferred to theirs.
template <class T>
T* Object::FindFirst() {
    for (const Object* root : ObjectLife::Roots()) {
        if (T* found = root->First<T>()) return found;
    }
    return nullptr;
}

template <class T>
T* Component::Get() const {
    return Host().Get<T>();
}

template <class T>
T* Component::GetOrAdd() const {
    return Host().GetOrAdd<T>();
}
